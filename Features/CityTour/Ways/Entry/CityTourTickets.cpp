/*
 * Compares a tour price with the tickets owned and, when they fall short, leads the player to a
 * source of more. The representative ticket's acquisition guide yields an action, whose type picks
 * the popup texts. If the player accepts, the popups close and the action runs.
 */
#include "Features/CityTour/Ways/Entry/CityTourTickets.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Openers/Shops.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

namespace {

constexpr auto tourTickets = FunctionalDefinitionGroup::TourTicket;

// Texts for the popup: what the source is, and the label of the button that goes there.
struct WayToTickets {
    TextKey Description, Action;
};

// Empty for a type without texts here, in which case AskAndMoveAsync ends without a popup.
std::optional<WayToTickets> FindWayToTickets(AcquisitionGuideType type) {
    if (type == AcquisitionGuideType::CashShopGroup) {
        return WayToTickets{CityTourTextKeys::AskCashShopDesc, NotEnoughTextKeys::GoToCashShop};
    }
    if (type == AcquisitionGuideType::CityRating) {
        return WayToTickets{CityTourTextKeys::AskCityRatingDesc, CityTourTextKeys::AskCityRatingAction};
    }
    return {};
}

}

int CityTourTickets::Missing(Ticket price) const {
    // A price of 3 with 1 owned gives 2; with 5 owned it gives -2, which IsEnough accepts.
    return price.GetValue() - FunctionalItemUtils::GetTotalAmounts(tourTickets, _inventory, _functionalItemTable);
}

bool CityTourTickets::IsEnough(Ticket price) const { return Missing(price) <= 0; }

Task<> CityTourTickets::AskAndMoveAsync(Ticket price) const {
    const FunctionalItemKey ticket = _functionalItemTable.GetRepresentativeItemKey(tourTickets);
    const auto action = _acquisitionGuideService
                            ? _acquisitionGuideService->TryGetAction(_functionalItemTable[ticket].AcquisitionGuide)
                            : std::nullopt;
    if (!action) co_return _alert.Pop(CityTourTextKeys::AlertNotEnoughTicket);
    const auto way = FindWayToTickets(action->Entry.Type);
    if (!way) co_return;
    const auto popup = _commonPopupOpener.Open(FormattedTextKey(CityTourTextKeys::AskCityRatingTitle));
    CommonPopupBuilderExtension::ShowNotEnoughItem(popup, ticket, Missing(price), _container);
    popup.ShowDescription(FormattedTextKey(way->Description));
    // Taken before the wait, so that nothing after it reads a member of this object.
    Framework::PopupStack& popups = _popupStack;
    if (!co_await popup.ShowActionButton(FormattedTextKey(way->Action)).WaitAsync()) co_return;
    popups.CloseAll();
    co_await action->ExecuteAsync();
}

}
