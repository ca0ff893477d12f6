/*
 * Declares the way from the entered name to the confirm popup, which keeps callers from needing
 * the popup's view type.
 */
#pragma once

#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

class UserNickNameChangeConfirmPopupOpener : public Object {
public:
    explicit UserNickNameChangeConfirmPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Ends when it is open.
    Task<> OpenAsync(std::string nickName);

private:
    Framework::PopupOpener& _popupOpener;
};

}
