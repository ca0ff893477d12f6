/*
 * Fills the cells of the two social logs. The shared base sets the portrait, the message with the
 * sender's name in it, and the mark for what is new. The cells built on it first call
 * LoadContentsInternal and then add their own part, an icon for the type of log or a block.
 */
#include "Features/Profiles/Social/Logs/UISocialLogCells.h"

#include <fmt/format.h>

#include "Data/Tables/Interface/SocialLogTypeTable.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Hud/Profiles/MypoPortrait.h"

namespace Nimb::Game {

// With the default fields the name comes out white and at size 32. Only the name goes through
// AsWritten, since the tags around it have to work as rich text.
std::string UISocialLogListCellPresenterBase::NameTag() const {
    return fmt::format("<color=#{}><size={}>{}</size></color>", _nameColor.ToHexRgb(), _nameFontSize,
                       RichTextHelper::AsWritten(UserInfoRecord.User.Name));
}

void UISocialLogListCellPresenterBase::LoadContentsInternal(const Model::UserInfoRecord& user, const TextKey& message,
                                                            bool isNew) {
    // Has to be set before the message is formatted, because NameTag reads it.
    UserInfoRecord = user;
    // Without a mypo the portrait is cleared, or a cell that is filled again would keep the face
    // from before.
    user.Mypo ? _userProfilePresenter->LoadContents(*user.Mypo) : _userProfilePresenter->Clear();
    _messageText->Text = TextRepoUtils::Format(*_textRepo, message, NameTag());
    // The bool becomes the number of the state: new gives 0, not new gives 1, hence the negation.
    _newFSMController->SetStateWithoutTransition(!isNew);
}

void UISocialLogListCellPresenterBase::Describe(ComponentRecord<UISocialLogListCellPresenterBase>& record) {
    using Self = UISocialLogListCellPresenterBase;
    record.Extends<UISocialCellBase>();
    record.Fields<&Self::_userProfilePresenter, &Self::_messageText, &Self::_newFSMController, &Self::_nameColor,
                  &Self::_nameFontSize>();
    record.Injects<&Self::_textRepo>();
}

void UISocialLogListCellPresenter::LoadContents(const Data::SocialLogTypeInfo& type, const Model::UserInfoRecord& user,
                                                bool isNew) {
    LoadContentsInternal(user, type.LogText, isNew);
    _iconImageAsync->SetCataloguedSpriteAsync(type.IconAsset, Framework::Placeholder::Shown);
}
void UISocialLogListCellPresenter::Describe(ComponentRecord<UISocialLogListCellPresenter>& record) {
    record.Extends<UISocialLogListCellPresenterBase>();
    record.Fields<&UISocialLogListCellPresenter::_iconImageAsync>();
}

// The caller chooses the text, as it depends on the grade of the block, which the cell doesn't
// look up.
void UISocialGiftLogListCellPresenter::LoadContents(const Model::UserInfoRecord& user, BlockKey block,
                                                    const TextKey& text, bool isNew) {
    LoadContentsInternal(user, text, isNew);
    _blockItemInfo->LoadContents(block);
}
void UISocialGiftLogListCellPresenter::Describe(ComponentRecord<UISocialGiftLogListCellPresenter>& record) {
    record.Extends<UISocialLogListCellPresenterBase>();
    record.Fields<&UISocialGiftLogListCellPresenter::_blockItemInfo>();
}

namespace {
// Only the two finished cells are registered; what the base describes reaches them through
// Extends.
const RegisterComponent<UISocialLogListCellPresenter> registeredUISocialLogListCellPresenter;
const RegisterComponent<UISocialGiftLogListCellPresenter> registeredUISocialGiftLogListCellPresenter;
}

}
