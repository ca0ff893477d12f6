/*
 * Brings up shop offers as interruptions, in two steps: OnReserved keeps the argument of a
 * reservation, and PlayAsync later checks whether the offer still holds and shows it.
 * Advertisements are reserved in bulk by the daemon and walk through their packages, with the
 * progress of the day kept in the registry. A time deal shows one package with a background sprite
 * that came with its reservation.
 */
#include "Features/Shop/CashShop/Entrances/CashShopInterruptions.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/Details/UICashShopPackageDetailPopupPresenter.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

CashShopAdvertisementReserveDaemon::CashShopAdvertisementReserveDaemon(const CashShopInterruptionTable& advertisements,
                                                                       InterruptionManager& interruptions,
                                                                       const Framework::IFeatureLock& featureLock) {
    // The lock is read once, here. If the shop is locked at this moment, this daemon reserves
    // nothing later either.
    if (featureLock.IsLocked(FeatureType::CashShop)) return;
    for (const CashShopInterruptionInfo& row : advertisements) {
        interruptions.Reserve(InterruptionType::CashShopAdvertisement,
                              std::make_shared<CashShopAdvertisementArgument>(row.Key));
    }
}

void CashShopAdvertisementInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // The cast is to a reference, so an argument of another type throws std::bad_cast.
    _cashShopInterruptionKey = dynamic_cast<const CashShopAdvertisementArgument&>(*argument).Key;
}

Task<> CashShopAdvertisementInterruptionHandler::PlayAsync() {
    // Copied because a later reservation may overwrite the member while this coroutine is
    // suspended.
    const CashShopInterruptionKey key = _cashShopInterruptionKey;
    const CashShopInterruptionInfo& info = _services.Advertisements[key];
    const auto term = info.AvailableTerm.TryGetFromTo();
    // Reservations are made without regard to the term, so it is checked here. A row without a
    // term is not limited.
    if (term && !term->Contains(ClockUtils::Now(_services.Calendar.Clock()))) co_return;
    const GameDate today = _services.Calendar.Today();
    const bool isNewDay = _services.Seen.GetLastSeenDate(key) != today;
    // Resumes where the day left off: with three packages and a seen count of 1 it starts at index
    // 1, with a count of 3 it shows nothing, and on a new day it starts at 0.
    for (int i = isNewDay ? 0 : _services.Seen.GetSeenPackageCount(key); i < std::ssize(info.MerchandisePackageKeys);
         ++i) {
        // Before it is shown, so that one that fails does not come again and again.
        _services.Seen.SetLastSeenCount(key, i + 1, today);
        // A purchase ends the round. Anything else, including a package that could not be shown,
        // moves on to the next.
        if (co_await ShowAsync(info.MerchandisePackageKeys[static_cast<std::size_t>(i)])) co_return;
    }
}

Task<bool> CashShopAdvertisementInterruptionHandler::ShowAsync(MerchandiseKey package) {
    const auto [groupInfo, packageInfo] = _services.Script.TryGetGroupAndPackageInfo(package);
    // The caller has already counted the package, so one that is skipped here is not tried again
    // that day.
    if (!groupInfo || !_services.Availabilities.GetPackageAvailability(package).IsAvailable()) co_return false;
    _services.LoggingContexts.BeginVisit(VisitCashShopSource::Interruption);
    const auto* popup = co_await _services.Popups.OpenAsync(*groupInfo, *packageInfo, StepButtons::Hidden);
    co_return co_await popup->WaitForPurchaseResult();
}

void TimeDealPopupInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    _args = std::dynamic_pointer_cast<const TimeDealPopupInterruptionArgs>(argument);
    // The pointer cast gives null for an argument of another type, so that is turned into an
    // exception here and not met later in PlayAsync.
    if (!_args) throw InvalidCastException("The reservation names no offer.");
}

Task<> TimeDealPopupInterruptionHandler::PlayAsync() {
    // This copy of the shared pointer keeps the offer and its sprite alive across the awaits, even
    // if another reservation replaces _args.
    const auto args = _args;
    // The offer may have ended while it waited for its turn. Then neither the event nor the visit
    // is started.
    if (!_availabilities.GetPackageAvailability(args->MerchandisePackageInfo.Key).IsAvailable()) co_return;
    _gameEventBus.OnBeforeInterruptionPlay(InterruptionType::TimeDealDetailPopup);
    _loggingContexts.BeginVisit(VisitCashShopSource::Interruption);
    const auto* popup = co_await _popups.OpenAsyncWithPreloadedSprite(
        args->MerchandiseGroupInfo, args->MerchandisePackageInfo, args->InitialBackgroundSprite, StepButtons::Shown);
    // The interruption lasts as long as the popup, so the task must not end when the popup has
    // merely opened.
    co_await PopupViews::WaitUntilClosedAsync(popup->Owner());
}

}
