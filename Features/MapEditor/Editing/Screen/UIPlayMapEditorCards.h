#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

// Lists that the author opens beside the world, one at a time, and the way to the settings.
class UIPlayMapEditorCards : public Component {
public:
    void HandleOnClickCard(int index);
    void HandleOnClickSettings();
    static void Describe(ComponentRecord<UIPlayMapEditorCards>& record);

private:
    std::vector<Handle<SceneObject>> _cards;
    Framework::PanelOpener* _panelOpener = nullptr;
    Container* _container = nullptr;
    OneFlow _flow;
};

}
