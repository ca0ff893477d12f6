/*
 * Declares the component that joins the score bar, the progress display and the footprint bubble
 * of a visit into one sequence. What it points to is injected or set in the scene. Its own state
 * is the chosen score, the wait for the notice and the running flow.
 */
#pragma once

#include <optional>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Base/Types/CityKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Fwd.h"
#include "Model/Records/Cities/CityRatingProfileModel.h"

namespace Nimb::Game {

struct UIUserProfilePopupModel;

// Asks the player for his score, and leads on from there: to the next village, or to the result of the round.
class UICityRatingActivityPresenter : public Component {
public:
    void HandleOnClickNext();

    void OnStart() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICityRatingActivityPresenter>& record);

private:
    Task<> ShowBarAsync();
    void OfferFootprint() const;
    void OnScoreSelected(CityRatingScore score);
    // Needs a chosen score, which HandleOnClickNext makes sure of.
    Task<> GotoNextAsync();
    bool IsLastOfRound() const;

    // For the first villages of a round, and for the last.
    Handle<SceneObject> _nextCityGo, _cityVoteGo;
    // Its object is switched on by ShowBarAsync, not at the start.
    Handle<UICityRatingBarPresenter> _cityRatingBarPresenter;
    Handle<UICityRatingProgressPresenter> _cityRatingProgressPresenter;
    Handle<UICityRatingFootprintBubblePresenter> _footprintBubble;
    // Tells which slot is to be rated next, and so whether this village still needs its score.
    const CityRatingRecommendListRecord* _cityRatingRecommendListRecord = nullptr;
    CityRatingResultPanelOpener* _cityRatingResultPanelOpener = nullptr;
    CityRatingApiService* _cityRatingApiService = nullptr;
    CityRatingGoToService* _cityRatingGoToService = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
    const UIUserProfilePopupModel* _profile = nullptr;
    const VillageRecord* _village = nullptr;
    const ICoordTranslator* _coords = nullptr;
    const CityRatingGroupGuid* _cityRatingGroupGuid = nullptr;
    const std::vector<CityRatingProfileModel>* _profileModels = nullptr;
    // The name must match the id under which CityRatingVillageModeStarter binds the index.
    Named<int, "CityRatingCurrentProfileModelIndex"> _currentProfileModelIndex;

    // Empty until the first choice, and as long as it is, a click on the button does nothing.
    std::optional<CityRatingScore> _selectedScore;
    // Completed when the notice closes. ShowBarAsync waits for it, but not without limit.
    CompletionSource<> _footprintNoticeTcs;
    OneFlow _flow;
    Subscriptions _subscriptions;
};

}
