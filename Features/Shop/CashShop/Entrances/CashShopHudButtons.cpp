/*
 * Fills the shop's entrances on the village screen: a HUD button, an icon and a banner that each
 * lead to one package, and the dots that mark news. The group presenter picks the first available
 * package of each list and hands it to a single button, which checks again when clicked and makes
 * the group refresh if the package has gone. Group and dots both follow the availability repo's
 * events, the group while it is enabled, the dots from construction to destruction.
 */
#include "Features/Shop/CashShop/Entrances/CashShopHudButtons.h"

#include <algorithm>

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Engine/Injection/Container.h"
#include "Features/Shop/Offers/CashShopPanelNewDotService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Hud/TabBar/HudButtons.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICashShopRoamingModeButtonPresenter> registeredUICashShopRoamingModeButtonPresenter;
const RegisterComponent<UICashShopRoamingModeButtonGroupPresenter> registeredUICashShopRoamingModeButtonGroupPresenter;
const RegisterComponent<UICashShopGlobalDotPresenter> registeredUICashShopGlobalDotPresenter;
// The opener is resolved inside the callback, from the container passed in, because nothing can be
// resolved yet while this static object is being set up.
const RegisterHudButton shopButton("Shop", [](Container& container) {
    container.Resolve<ICashShopOpener>().OpenAsync(VisitCashShopSource::CashShopButton, std::nullopt);
});

}

void UICashShopRoamingModeButtonPresenter::LoadContents(const CashShopRoamingModeSingleButtonInfo& info) {
    // The group compares this key to decide whether the button needs loading again, so it has to
    // change together with the image.
    _merchandiseKey = info.MerchandisePackageKey;
    _image->SetCataloguedSpriteAsync(info.Asset, Framework::Placeholder::Shown);
}

void UICashShopRoamingModeButtonPresenter::HandleOnClick() {
    // The package may have run out or left the script since the button was loaded, so both are
    // looked up again. Group is null when the script has no group for the key.
    const auto* group = _cashShopScriptRecord->TryGetGroupAndPackageInfo(_merchandiseKey).Group;
    if (group && _merchandiseAvailabilityRepo->GetPackageAvailability(_merchandiseKey).IsAvailable()) {
        _cashShopOpener->OpenAndFocusAsync(group->GroupKey, _visitCashShopSource);
    } else {
        _alert->Pop(CashShopTextKeys::RefreshExpiredPackage);
        // The refresh may give this button another package or switch it off.
        GetComponentInParent<UICashShopRoamingModeButtonGroupPresenter>()->Refresh();
    }
}

void UICashShopRoamingModeButtonPresenter::Describe(ComponentRecord<UICashShopRoamingModeButtonPresenter>& record) {
    using Self = UICashShopRoamingModeButtonPresenter;
    record.Fields<&Self::_image, &Self::_visitCashShopSource>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_cashShopScriptRecord, &Self::_merchandiseAvailabilityRepo, &Self::_cashShopOpener,
                   &Self::_alert>();
}

void UICashShopRoamingModeButtonGroupPresenter::OnEnable() {
    // Subscriptions last from OnEnable to OnDisable. What changed in between is caught by the
    // direct Refresh below.
    _subscriptions += _merchandiseAvailabilityRepo->OnGroupUpdate.Subscribe([this](auto) { Refresh(); });
    _subscriptions += _featureLock->SubscribeOneShot(FeatureType::CashShop, [this] { Refresh(); });
    Refresh();
}

void UICashShopRoamingModeButtonGroupPresenter::Refresh() {
    const auto& rows = *_cashShopRoamingModeButtonTable;
    const bool isOpen = rows.Count() > 0 && _featureLock->IsUnlocked(FeatureType::CashShop);
    // Only the first row of the table is used. With an empty table or a locked shop the row is
    // empty too, so both lists find nothing and both buttons are switched off.
    const CashShopRoamingModeButtonGroupInfo row = isOpen ? rows[0] : CashShopRoamingModeButtonGroupInfo();
    // Both calls have to run, since each also switches its own button on or off. With an icon but
    // no banner the group keeps its place in the layout; with neither it is ignored.
    const bool hasIcon = Load(_iconButton, row.IconInfos), hasBanner = Load(_bannerButton, row.BannerInfos);
    _layoutElement->IgnoreLayout = !hasIcon && !hasBanner;
}

bool UICashShopRoamingModeButtonGroupPresenter::Load(
    const Button& button, const std::vector<CashShopRoamingModeSingleButtonInfo>& infos) const {
    // The order of the list is the priority: if the first package is unavailable and the second
    // and third are available, the second is shown.
    const auto info = std::ranges::find_if(infos, [this](const auto& candidate) {
        return _merchandiseAvailabilityRepo->GetPackageAvailability(candidate.MerchandisePackageKey).IsAvailable();
    });
    const bool isThere = info != infos.end();
    button->Owner().SetActive(isThere);
    // isThere is tested first because info is the end iterator otherwise. A package already on
    // display is not loaded again, which spares its image a reload at each update.
    if (isThere && info->MerchandisePackageKey != button->DisplayingMerchandiseKey()) button->LoadContents(*info);
    return isThere;
}

void UICashShopRoamingModeButtonGroupPresenter::Describe(
    ComponentRecord<UICashShopRoamingModeButtonGroupPresenter>& record) {
    using Self = UICashShopRoamingModeButtonGroupPresenter;
    record.Fields<&Self::_iconButton, &Self::_bannerButton, &Self::_layoutElement>();
    record.Injects<&Self::_cashShopRoamingModeButtonTable, &Self::_merchandiseAvailabilityRepo, &Self::_featureLock>();
}

void UICashShopGlobalDotPresenter::Construct(CashShopPanelNewDotService& newDots, MerchandiseAvailabilityRepo& repo) {
    _cashShopPanelNewDotService = &newDots;
    // The subscriptions capture this, so OnDestroy has to dispose of them. The first state of the
    // dots comes from OnStart.
    _subscriptions += newDots.OnResolved.Subscribe([this] { UpdateAllDots(); });
    _subscriptions += repo.OnGroupUpdate.Subscribe([this](auto) { UpdateAllDots(); });
    _subscriptions += repo.OnMembershipUpdate.Subscribe([this](auto) { UpdateAllDots(); });
}

void UICashShopGlobalDotPresenter::UpdateAllDots() const {
    // One value drives the three objects, so at most one dot is on, and a value other than these
    // three turns them all off.
    const CashShopDot dot = _cashShopPanelNewDotService->CheckGlobalDot();
    _newDotGO->SetActive(dot == CashShopDot::New);
    _greenDotGO->SetActive(dot == CashShopDot::Green);
    _advertisementDotGo->SetActive(dot == CashShopDot::Advertisement);
}

void UICashShopGlobalDotPresenter::Describe(ComponentRecord<UICashShopGlobalDotPresenter>& record) {
    using Self = UICashShopGlobalDotPresenter;
    record.Fields<&Self::_newDotGO, &Self::_greenDotGO, &Self::_advertisementDotGo>();
    record.Construct(&Self::Construct);
}

}
