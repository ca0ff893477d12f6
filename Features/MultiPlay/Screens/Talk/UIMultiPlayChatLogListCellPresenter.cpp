/*
 * Fills one cell of the chat list from a line of the log: first the speaker's name and looks,
 * which come from the player storage, then the message and its local time, and in the end the
 * sizes. Fitting has to come last, since it measures the message that has just been set. A cell
 * may do without time and portrait.
 */
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayChatLogListCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Core/DateTime.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"
#include "Features/MultiPlay/Screens/Talk/TextBubbles.h"
#include "Game/Hud/Profiles/MypoPortrait.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayChatLogListCellPresenter> registeredUIMultiPlayChatLogListCellPresenter;
}

void UIMultiPlayChatLogListCellPresenter::LoadContents(const MultiPlayChatLog& line) const {
    ShowPlayer(line.Mid);
    _messageText->Text = RichTextHelper::AsWritten(line.Message);
    if (_timeText) _timeText->Text = line.Time.ToLocalDateTime().ToString("G");
    FitToText();
}

void UIMultiPlayChatLogListCellPresenter::ShowPlayer(const Mid& mid) const {
    const PlayerInfo* player = _playerInfoStorage->TryGetPlayerInfo(mid);
    TrySetText(_nameText, player ? RichTextHelper::AsWritten(player->Name) : "");
    if (!_userProfilePresenter) return;
    const bool hasLooks = player && player->PipoCostumeAppearance;
    // Without known looks the portrait is cleared, or a cell that is filled again would keep the
    // face of its former line.
    hasLooks ? _userProfilePresenter->LoadContents(*player->PipoCostumeAppearance) : _userProfilePresenter->Clear();
}

void UIMultiPlayChatLogListCellPresenter::FitToText() const {
    RectTransform& cell = Owner().GetRectTransform();
    // Taken before the fit changes the bubble: a cell of 80 with a bubble of 60 keeps 20 around
    // it, so a bubble of 90 makes a cell of 110.
    const float heightAround = cell.Size().y - _bubble->Size().y;
    TextBubbles::Fit(*_bubble, *_messageText, _longest);
    cell.SetSize({cell.Size().x, _bubble->Size().y + heightAround});
}

void UIMultiPlayChatLogListCellPresenter::Describe(ComponentRecord<UIMultiPlayChatLogListCellPresenter>& record) {
    using Self = UIMultiPlayChatLogListCellPresenter;
    record.Fields<&Self::_userProfilePresenter, &Self::_nameText, &Self::_messageText, &Self::_timeText, &Self::_bubble,
                  &Self::_longest>();
    record.Injects<&Self::_playerInfoStorage>();
}

}
