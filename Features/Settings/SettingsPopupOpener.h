/*
 * Implements the interface for opening the settings on top of a popup opener, which is held by
 * reference and so must outlive this object and its running tasks.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Settings/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class SettingsPopupOpener : public Object, public ISettingsPopupOpener {
public:
    using Interfaces = Types<ISettingsPopupOpener>;

    explicit SettingsPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> OpenAsync() override;
    Task<> OpenAsync(SettingPopupTabType tab) override;

private:
    Framework::PopupOpener& _popupOpener;
};

}
