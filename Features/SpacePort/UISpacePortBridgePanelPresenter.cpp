/*
 * Fills the port's panel when it is enabled and guards its three entrances. OnEnable sets the dots
 * and ticket amounts and announces that the panel is open, which makes the village bubble
 * disappear. Each click goes through Enter, which either opens the next panel or says that the
 * feature is locked.
 */
#include "Features/SpacePort/UISpacePortBridgePanelPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Pipos/Gates/PerkPipoGachaPanelOpener.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Features/SpacePort/SpaceportNewStateChecker.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/CityTours.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

void UISpacePortBridgePanelPresenter::OnEnable() {
    const auto& tours = _cityTourEntryPanelOpener;
    // A dot needs both news and an unlocked feature; otherwise it would point to a door that Enter
    // keeps shut.
    _cityRatingNewDotGo->SetActive(_newStateChecker->IsNewCityRating() &&
                                   _featureLock->IsUnlocked(FeatureType::CityRating));
    // The test for tours comes first, because the opener is optional and must not be used when it
    // is absent.
    _cityTourNewDotGo->SetActive(tours && tours->RedDot().Value() && _featureLock->IsUnlocked(FeatureType::CityTour));
    // SpaceportBubbleDecorator listens to this and returns its bubbles.
    _gameEventBus->OnAfterOpenSpacePortPanel();
    ShowAmount(_pipoTicketAmountText, FunctionalDefinitionGroup::PipoGacha);
    ShowAmount(_tourTicketAmountText, FunctionalDefinitionGroup::TourTicket);
}

// Sums the amounts of a whole group of items, not of a single one, and writes the total with
// commas, such as 1,234.
void UISpacePortBridgePanelPresenter::ShowAmount(const Handle<UIText>& text, FunctionalDefinitionGroup items) const {
    text->Text = ToStringInCommaStyle(
        FunctionalItemUtils::GetTotalAmounts(items, *_functionalItemInventory, *_functionalItemTable));
}

// Calls open at once or not at all, so the callers' lambdas may capture this without outliving the
// click.
void UISpacePortBridgePanelPresenter::Enter(FeatureType feature, const std::function<void()>& open) const {
    _featureLock->IsUnlocked(feature) ? open() : _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
}

void UISpacePortBridgePanelPresenter::HandleOnClickCityRatingButton() {
    Enter(FeatureType::CityRating, [this] { _cityRatingPanelOpener->OpenAsync(); });
}

void UISpacePortBridgePanelPresenter::HandleOnClickCityTourEntryButton() {
    Enter(FeatureType::CityTour, [this] {
        // Reached only when the feature is unlocked, so a locked feature gives the locked notice
        // even where tours are absent.
        if (!_cityTourEntryPanelOpener) return _alert->Pop_NotYetImplemented();
        _cityTourEntryPanelOpener->OpenAsync();
    });
}

void UISpacePortBridgePanelPresenter::HandleOnClickPerkPipoGachaButton() {
    Enter(FeatureType::PipoGacha, [this] { _perkPipoGachaPanelOpener->OpenAsync(); });
}

void UISpacePortBridgePanelPresenter::Describe(ComponentRecord<UISpacePortBridgePanelPresenter>& record) {
    using Self = UISpacePortBridgePanelPresenter;
    record.Fields<&Self::_pipoTicketAmountText, &Self::_tourTicketAmountText, &Self::_cityRatingNewDotGo,
                  &Self::_cityTourNewDotGo>();
    record.Injects<&Self::_cityRatingPanelOpener, &Self::_cityTourEntryPanelOpener, &Self::_perkPipoGachaPanelOpener,
                   &Self::_newStateChecker, &Self::_gameEventBus, &Self::_featureLock, &Self::_alert,
                   &Self::_functionalItemTable, &Self::_functionalItemInventory>();
    record.Operations<&Self::HandleOnClickCityRatingButton, &Self::HandleOnClickCityTourEntryButton,
                      &Self::HandleOnClickPerkPipoGachaButton>();
}

namespace {
const RegisterComponent<UISpacePortBridgePanelPresenter> registeredUISpacePortBridgePanelPresenter;
}

}
