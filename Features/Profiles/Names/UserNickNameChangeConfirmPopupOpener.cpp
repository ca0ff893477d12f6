/*
 * Opens the confirm popup and then gives it the name, which can only be done once its view exists.
 */
#include "Features/Profiles/Names/UserNickNameChangeConfirmPopupOpener.h"

#include "Features/Profiles/Names/UIUserNickNameChangeConfirmPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> UserNickNameChangeConfirmPopupOpener::OpenAsync(std::string nickName) {
    using View = UIUserNickNameChangeConfirmPopupPresenter;
    View* view = co_await PopupViews::OpenAsync<View>(_popupOpener, "UIUserNickNameChangeConfirmPopup");
    view->LoadContents(std::move(nickName));
}

}
