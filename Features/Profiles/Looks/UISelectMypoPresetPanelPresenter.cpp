/*
 * Runs the choice of a first look. LoadContents fills the cells and selects the first preset, and
 * a click on a cell changes the large preview and the frames. The select button sends the chosen
 * look to the server, plays the panel's disappearance and then completes the task that
 * WaitForSelect returns. The panel stays on the stack as a background until Destroy is called.
 */
#include "Features/Profiles/Looks/UISelectMypoPresetPanelPresenter.h"

#include "Base/Collections/Sequences.h"
#include "Base/Scenes/Animators.h"
#include "Data/Tables/Pipos/MypoTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Profiles/Looks/UIMypoPresetCellPresenter.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/MypoApi.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

void UISelectMypoPresetPanelPresenter::LoadContents() {
    // Takes the smaller number: with 3 presets and 5 cells two cells are hidden, and with 6
    // presets and 4 cells only the first four are offered.
    const int count = std::min(_mypoPresetTable->Count(), Count(_presetCellList));
    for (int i = 0; i < Count(_presetCellList); ++i) {
        UIMypoPresetCellPresenter& cell = *_presetCellList[static_cast<std::size_t>(i)];
        cell.Owner().SetActive(i < count);
        if (i >= count) continue;
        const Data::MypoPresetInfo& preset = (*_mypoPresetTable)[i];
        cell.LoadContents(preset.Key, _pipoAppearanceServiceCollection->ToPipoAppearance(&preset.Appearance),
                          [this](MypoPresetKey key) { HandleOnClickPreset(key); });
    }
    // Gives the preview and the select button a valid key from the start. The table therefore
    // needs at least one row.
    HandleOnClickPreset((*_mypoPresetTable)[0].Key);
}

void UISelectMypoPresetPanelPresenter::HandleOnClickPreset(MypoPresetKey key) {
    _selectedIndex = key;
    const PipoCostumeAppearance& appearance = (*_mypoPresetTable)[key].Appearance;
    _pipo->LoadContents(_pipoAppearanceServiceCollection->ToPipoAppearance(&appearance), {});
    PlayAnotherAnimation();
    for (const auto& cell : _presetCellList) {
        // Hidden cells are passed over because this load gave them no preset to compare.
        if (cell->Owner().IsActiveSelf()) cell->Select(cell->PresetIndex() == key);
    }
}

void UISelectMypoPresetPanelPresenter::PlayAnotherAnimation() {
    const std::vector<std::string>& states = _mypoSettings->FirstMypoPresetAnimation;
    if (states.empty()) return;
    // A single state is taken directly, since leaving out the previous one would leave nothing to
    // pick from. With more, the previous one is handed over to be ignored, so the same animation
    // does not follow itself.
    _prevAnimationState = states.size() == 1 ? states.front() : PickRandomWithIgnore(states, _prevAnimationState);
    _pipo->PlayAnimation(_prevAnimationState);
}

void UISelectMypoPresetPanelPresenter::HandleOnClickSelect() {
    // The task is not awaited here. Its end is announced through _selection.
    if (!_isBackground) SelectPresetAsync(_selectedIndex);
}

// The scope lives until the coroutine ends, so input is ignored during both the request and the
// animation.
Task<> UISelectMypoPresetPanelPresenter::SelectPresetAsync(MypoPresetKey key) {
    // Until the button has gone.
    const Framework::InputIgnoreFlagScope ignoresTaps(*_inputIgnoreFlag, *this);
    co_await IfAlive(
        *this, CommitAsync(*_transactor, _mypoApi->UpdateMypoAppearanceAsync((*_mypoPresetTable)[key].Appearance)));
    // Set only after the commit has come through. If that throws, the flag stays false and the
    // button can be used again, while those who wait for the selection go on waiting.
    _isBackground = true;
    co_await IfAlive(*this, PlayAsync(_disappearTriggerParam));
    _selection.TrySetResult();
}

Task<bool> UISelectMypoPresetPanelPresenter::EmptyShowAsync() {
    // Set before the animation, so that a click on the button while it plays sends nothing.
    _isBackground = true;
    co_await PlayAsync(_emptyShowTriggerParam);
    co_return true;
}

// Not a coroutine, so trigger is used only before the return and need not outlive the call. The
// token ends the wait when the panel is destroyed.
Task<> UISelectMypoPresetPanelPresenter::PlayAsync(const std::string& trigger) {
    _animator->SetTrigger(trigger);
    _animator->Update(0);
    return WaitUntilFinishAnimationAsync(*_animator, _cts.Token());
}

void UISelectMypoPresetPanelPresenter::Destroy() { _panelStack->RemoveImmediate(Owner()); }

void UISelectMypoPresetPanelPresenter::Describe(ComponentRecord<UISelectMypoPresetPanelPresenter>& record) {
    using Self = UISelectMypoPresetPanelPresenter;
    record.Fields<&Self::_presetCellList, &Self::_pipo, &Self::_animator, &Self::_disappearTriggerParam,
                  &Self::_emptyShowTriggerParam>();
    record.Injects<&Self::_mypoPresetTable, &Self::_mypoSettings, &Self::_pipoAppearanceServiceCollection,
                   &Self::_mypoApi, &Self::_transactor, &Self::_panelStack, &Self::_inputIgnoreFlag>();
    record.Operations<&Self::HandleOnClickSelect>();
}

namespace {
const RegisterComponent<UISelectMypoPresetPanelPresenter> registeredUISelectMypoPresetPanelPresenter;
}

}
