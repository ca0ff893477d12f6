/*
 * Declares two openers that let callers show the package popups through an interface, without
 * knowing the popup classes.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Collections/Fwd.h"
#include "Game/Openers/Details.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class CostumeDetailPopupOpener : public Object, public ICostumeDetailPopupOpener {
public:
    using Interfaces = Types<ICostumeDetailPopupOpener>;

    explicit CostumeDetailPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    Task<> OpenAsync(std::vector<CostumeItemKey> costumes, int selected) override;

private:
    /* Not owned. The PopupOpener must outlive this object and the openings it has started. */
    Framework::PopupOpener& _popupOpener;
};

class PackageRewardListPopupOpener : public Object, public IPackageRewardListPopupOpener {
public:
    using Interfaces = Types<IPackageRewardListPopupOpener>;

    explicit PackageRewardListPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    /* The model is passed by value because the popup gets it only after a wait, when the caller's
       own may be gone. */
    Task<> OpenAsync(PackageRewardListInputModel model) override;

private:
    Framework::PopupOpener& _popupOpener;
};

}
