/*
 * Fills the host's popup with one button for each menu event that is active now, and sends the
 * chosen one to the room. OnStart goes through the map's events, takes buttons from the existing
 * list or makes new ones, and gives each its key, text and callback. A click travels from the
 * button through that callback to the popup, which sends the message and closes itself. The list
 * is built once, so later changes of the activations do not show in an open popup.
 */
#include "Features/MultiPlay/Mode/Screen/UIMultiPlayHostPopupPresenter.h"

#include <algorithm>

#include "Base/Records/PlayMapPacked.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Model/Maps/PlayVariables.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIMultiPlayHostMenuButtonPresenter> registeredHostMenuButton;
const RegisterComponent<UIMultiPlayHostPopupPresenter> registeredHostPopup;

}

void UIMultiPlayHostMenuButtonPresenter::LoadContents(PlayEventKey key, const std::string& menuName) {
    _playEventKey = key;
    // The name comes from the map's content, so it passes through AsWritten before it reaches the
    // text.
    _text->Text = Data::RichTextHelper::AsWritten(menuName);
}

void UIMultiPlayHostMenuButtonPresenter::HandleOnClick() {
    if (_onClick) _onClick(_playEventKey);
}

void UIMultiPlayHostMenuButtonPresenter::Describe(ComponentRecord<UIMultiPlayHostMenuButtonPresenter>& record) {
    using Self = UIMultiPlayHostMenuButtonPresenter;
    record.Fields<&Self::_text>();
    record.Operations<&Self::HandleOnClick>();
}

void UIMultiPlayHostPopupPresenter::OnStart() {
    const auto& active = _globalVariableStorage->HostMenuActivations();
    std::size_t count = 0;
    for (const PlayRuleEventPacked& event : _playMapPacked->Events) {
        // The map holds events of other types too; an entry needs the right type and an id among
        // the active ones. Buttons keep the order of the map's events, not that of the
        // activations.
        const bool isShown = event.Type == EnumName(PlayMapEventType::HostMenu) &&
                             std::ranges::find(active, event.EventId) != active.end();
        if (!isShown) continue;
        UIMultiPlayHostMenuButtonPresenter& button = Button(count++);
        button.Init([this](PlayEventKey key) { HandleOnClick(key); });
        button.LoadContents(event.EventId, event.Name);
    }
    // Covers new and existing buttons alike. With three buttons in the list and one event shown,
    // the first stays active and the other two are switched off.
    for (std::size_t i = 0; i < _hostButtons.size(); ++i) _hostButtons[i]->Owner().SetActive(i < count);
}

UIMultiPlayHostMenuButtonPresenter& UIMultiPlayHostPopupPresenter::Button(std::size_t index) {
    // Grows the list by one at most, so the index may not exceed its size. OnStart keeps to this
    // by counting up from 0: with two buttons present, index 2 makes the third.
    if (index == _hostButtons.size()) {
        SceneObject& made = Templates::Instantiate(_buttonTemplate->Owner(), _hostButtonsRoot.Get());
        _hostButtons.emplace_back(*made.GetComponent<UIMultiPlayHostMenuButtonPresenter>());
    }
    return *_hostButtons[index];
}

void UIMultiPlayHostPopupPresenter::HandleOnClick(PlayEventKey key) {
    auto message = std::make_shared<HostMenuMessage>();
    message->EventId = key.GetValue();
    // The message is moved away here, so its EventId has to be set before.
    _room->SendNetworkMessage(std::move(message));
    Framework::PopupUtils::ExitNearestPopupAsync(Owner());
}

void UIMultiPlayHostPopupPresenter::Describe(ComponentRecord<UIMultiPlayHostPopupPresenter>& record) {
    using Self = UIMultiPlayHostPopupPresenter;
    record.Fields<&Self::_hostButtons, &Self::_hostButtonsRoot, &Self::_buttonTemplate>();
    record.Injects<&Self::_globalVariableStorage, &Self::_playMapPacked, &Self::_room>();
}

}
