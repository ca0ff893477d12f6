/*
 * Fills what the cells about one player have in common: his picture with the name, and his number
 * as text.
 */
#include "Features/Profiles/Social/Follows/UISocialUserCellPresenterBase.h"

#include <fmt/format.h>

#include "Game/Hud/Profiles/UIMypoProfileImageWithNamePresenter.h"

namespace Nimb::Game {

void UISocialUserCellPresenterBase::LoadContentsInternal(const Model::UserInfoRecord& user) {
    UserInfoRecord = user;
    _userProfilePresenter->LoadContents(user);
    // Pads with zeros to six digits, so 42 reads #000042; a longer number is shown whole.
    _serialTagText->Text = fmt::format("#{:06}", user.User.SerialTag.GetValue());
}

void UISocialUserCellPresenterBase::Describe(ComponentRecord<UISocialUserCellPresenterBase>& record) {
    using Self = UISocialUserCellPresenterBase;
    record.Extends<UISocialCellBase>();
    record.Fields<&Self::_userProfilePresenter, &Self::_serialTagText>();
}

}
