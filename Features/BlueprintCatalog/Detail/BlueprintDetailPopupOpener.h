/*
 * Offers the detail popup behind an interface, so that callers need not know its presenter. It
 * keeps a reference to the popup opener, which therefore has to outlive it.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

class BlueprintDetailPopupOpener : public Object, public IBlueprintDetailPopupOpener {
public:
    using Interfaces = Types<IBlueprintDetailPopupOpener>;
    explicit BlueprintDetailPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> OpenAsync(std::shared_ptr<BlueprintRecord> blueprint, UserInfoRecord originMaker,
                     NameEditable nameEditable) override;

private:
    Framework::PopupOpener& _popupOpener;
};

}
