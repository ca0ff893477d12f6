#pragma once

#include <string>

#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class UICashShopPackageDetailPopupPresenter;

// Whether the player can look at the steps before and behind.
enum class StepButtons { Hidden, Shown };

// Shows a package in large, with its picture from the start.
class CashShopDetailPopupOpener : public Object {
public:
    CashShopDetailPopupOpener(Framework::PopupOpener& popupOpener, CashShopImageRepo& images,
                              Framework::ILoadingFlag& loadingFlag)
        : _popupOpener(popupOpener), _images(images), _loadingFlag(loadingFlag) {}

    Task<UICashShopPackageDetailPopupPresenter*> OpenAsync(MerchandiseGroupInfo group, MerchandisePackageInfo package,
                                                           StepButtons stepButtons);
    Task<UICashShopPackageDetailPopupPresenter*> OpenAsyncWithPreloadedSprite(MerchandiseGroupInfo group,
                                                                              MerchandisePackageInfo package,
                                                                              Handle<Sprite> background,
                                                                              StepButtons stepButtons);

    // Throws an ArgumentOutOfRangeException for packages without details.
    static std::string GetAddress(DetailPopupType type);

private:
    Framework::PopupOpener& _popupOpener;
    CashShopImageRepo& _images;
    Framework::ILoadingFlag& _loadingFlag;
};

}
