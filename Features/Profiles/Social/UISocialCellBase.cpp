/*
 * Answers a tap on a player's row with that player's profile, or with a notice if the row is the
 * player himself.
 */
#include "Features/Profiles/Social/UISocialCellBase.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

void UISocialCellBase::HandleOnClick() {
    const Mid mid = UserInfoRecord.Mid();
    // Returns here, so the popup for other players never opens with the player's own Mid.
    if (mid == _player->Mid) return _alert->Pop(SocialTextKeys::AlertOpenMyProfilePopup);
    _userProfilePopupOpener->OpenAsync(mid, false, true, UserProfileTabType::Profile);
}

void UISocialCellBase::Describe(ComponentRecord<UISocialCellBase>& record) {
    using Self = UISocialCellBase;
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_player, &Self::_userProfilePopupOpener, &Self::_alert>();
}

}
