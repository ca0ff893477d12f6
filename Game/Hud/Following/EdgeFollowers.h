#pragma once

#include "Base/Interface/RectTransformUtils.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Sticks to an edge of another rectangle.
class UIElementFollowEdgeBehaviour : public Component {
public:
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIElementFollowEdgeBehaviour>& record);

private:
    Handle<RectTransform> _source;
    RectTransformUtils::Edge _edge = RectTransformUtils::Edge::Left;
};

// Rides on the moving end of a bar.
class UIElementFollowSlicedFilledImage : public Component {
public:
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIElementFollowSlicedFilledImage>& record);

private:
    Handle<SlicedFilledImage> _followTargetImage;
};

}
