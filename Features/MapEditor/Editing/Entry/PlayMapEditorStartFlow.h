#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
class PopupOpener;
}

namespace Nimb::Game {

class PlayMapAreaPresenter;
class PlayMapPresetRequirementState;
enum class PlayMapEditorStartOption;

// What the author sees first, once he has decided about what was left unsaved: the settings, if he came for them, the
// play area, if there is none, and what a preset still needs.
class PlayMapEditorStartFlow : public Component {
public:
    void OnStart() override { OnStartAsync(); }
    static void Describe(ComponentRecord<PlayMapEditorStartFlow>& record);

private:
    Task<> OnStartAsync();

    Optional<PlayMapEditorStartOption> _startOption;
    Container* _container = nullptr;
    Framework::PanelOpener* _panelOpener = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    PlayMapAreaPresenter* _areaPresenter = nullptr;
    PlayMapPresetRequirementState* _presetRequirementState = nullptr;
    const PlayMapAutoSaveService* _autoSave = nullptr;
};

}
