/*
 * Declares the panel behind the port's button and bubble. The click handlers pass their feature
 * and a way to open it to one shared check, and OnEnable brings dots and amounts up to date.
 */
#pragma once

#include <functional>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/FeatureType.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Features/SpacePort/Fwd.h"

namespace Nimb::Game {

// Three doors: to the rounds in which villages are rated, to tours, and to the gates of new Pipos.
class UISpacePortBridgePanelPresenter : public Component {
public:
    void HandleOnClickCityRatingButton();
    void HandleOnClickCityTourEntryButton();
    void HandleOnClickPerkPipoGachaButton();

    void OnEnable() override;
    static void Describe(ComponentRecord<UISpacePortBridgePanelPresenter>& record);

private:
    // Runs open only if the feature is unlocked, and pops a notice otherwise. New entrances should
    // go through here too, to keep the lock in one place.
    void Enter(FeatureType feature, const std::function<void()>& open) const;
    void ShowAmount(const Handle<UIText>& text, FunctionalDefinitionGroup items) const;

    Handle<UIText> _pipoTicketAmountText, _tourTicketAmountText;
    Handle<SceneObject> _cityRatingNewDotGo, _cityTourNewDotGo;
    CityRatingPanelOpener* _cityRatingPanelOpener = nullptr;
    // May be empty, so each use has to test it first, for the dot as well as for the click.
    Optional<ICityTourEntryPanelOpener> _cityTourEntryPanelOpener;
    PerkPipoGachaPanelOpener* _perkPipoGachaPanelOpener = nullptr;
    const SpaceportNewStateChecker* _newStateChecker = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Framework::Alert* _alert = nullptr;
    const FunctionalItemTable* _functionalItemTable = nullptr;
    const FunctionalItemInventory* _functionalItemInventory = nullptr;
};

}
