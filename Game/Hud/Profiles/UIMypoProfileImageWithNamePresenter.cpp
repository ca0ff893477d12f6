/*
 * Shows a player's portrait and name from one user record, and expects both widgets to be set.
 */
#include "Game/Hud/Profiles/UIMypoProfileImageWithNamePresenter.h"

#include "Data/Texts/RichTextHelper.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMypoProfileImageWithNamePresenter> registeredUIMypoProfileImageWithNamePresenter;
}

void UIMypoProfileImageWithNamePresenter::LoadContents(const UserInfoRecord& user) {
    // The Mypo is optional, and without one the portrait is cleared, or else the face of the
    // player shown before would stay.
    user.Mypo ? _imagePresenter->LoadContents(*user.Mypo) : _imagePresenter->Clear();
    _nameText->Text = RichTextHelper::AsWritten(user.User.Name);
}

void UIMypoProfileImageWithNamePresenter::Describe(ComponentRecord<UIMypoProfileImageWithNamePresenter>& record) {
    using Self = UIMypoProfileImageWithNamePresenter;
    record.Fields<&Self::_imagePresenter, &Self::_nameText>();
}

}
