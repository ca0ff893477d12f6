#pragma once

#include "Base/Types/BuildingType.h"
#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Shows how far a building site is, and what is done there.
class UIConstructionProgressBubble : public Component {
public:
    // The rate goes from 0 to 1.
    void LoadContents(bool complete, float completeRate, SegmentCloseReason segmentCloseReason);

    static void Describe(ComponentRecord<UIConstructionProgressBubble>& record);

private:
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIImage> _progressBar;
    Handle<Framework::SimpleFSMController> _constructionTypeFSMController;
};

}
