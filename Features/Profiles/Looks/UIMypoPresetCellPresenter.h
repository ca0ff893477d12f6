/*
 * Declares a cell that previews one look and reports its key when clicked. It does not decide
 * whether it is selected: the panel tells each visible cell through Select.
 */
#pragma once

#include <functional>

#include "Base/Records/PipoAppearance.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"

namespace Nimb::Game {

// One of the looks that a new player chooses from.
class UIMypoPresetCellPresenter : public Component {
public:
    using Callback = std::function<void(MypoPresetKey key)>;

    MypoPresetKey PresetIndex() const { return _presetKey; }
    void LoadContents(MypoPresetKey key, const PipoAppearance& appearance, Callback callback);
    void Select(bool isSelected) { _selectFSMController->TransitionToState(isSelected); }

    // The callback is not checked, and an empty std::function throws when called, so LoadContents
    // has to come before the first click.
    void HandleOnClick() { _callback(_presetKey); }
    static void Describe(ComponentRecord<UIMypoPresetCellPresenter>& record);

private:
    Handle<UIPipoFullImageRenderPresenter> _pipo;
    Handle<Framework::SimpleFSMController> _selectFSMController;
    MypoPresetKey _presetKey;
    Callback _callback;
};

}
