#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

using namespace Engine;

// A row of dots, one for each page. Those too many are hidden from its front, and all of them when they are too few.
class UIContentsGuidePageIndicator : public Component {
public:
    // Begins with the first page.
    void SetPageCount(int pageCount);
    void SetPage(int page);
    static void Describe(ComponentRecord<UIContentsGuidePageIndicator>& record);

private:
    bool HasEnoughDots() const { return HiddenCount() >= 0; }
    int HiddenCount() const { return static_cast<int>(_dotContainers.size()) - _pageCount; }

    std::vector<Handle<SceneObject>> _dotContainers;
    // Its states are the places of the dots.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    int _pageCount = 0;
};

}
