/*
 * Ends a tour once the player has agreed: it settles the tour with the server, stores the rewards
 * and asks to leave the mode. Execute starts AskAndExitAsync, which chooses between two requests,
 * and EndAsync treats both answers alike. The rewards are stored before the completion event and
 * the exit request, so whoever reacts to these can find them.
 */
#include "Features/CityTour/Ways/CityTourGameModeExitBehaviour.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CityTour/Ways/CityTourModeExitHandler.h"
#include "Features/CityTour/Ways/CityTourRewardUtil.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CityTourApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CityTourGameModeExitBehaviour> registeredCityTourGameModeExitBehaviour;
}

void CityTourGameModeExitBehaviour::Execute() {
    _exiting.Run([this] { return AskAndExitAsync(); });
}

Task<> CityTourGameModeExitBehaviour::AskAndExitAsync() {
    const bool isSure = co_await IfAlive(
        *this, _commonPopupOpener->OpenYesNoPopupAsync(FormattedTextKey(CityTourTextKeys::AskExitCityTourTitle),
                                                       FormattedTextKey(CityTourTextKeys::AskExitCityTourDesc)));
    if (!isSure) co_return;
    const Mid host = _cityTourRecord->OwnerUserInfoRecord.Mid();
    // Whatever was found last has counted the tour already.
    if (_cityTourRecord->ReceivedAllReward()) {
        // Nothing is left to discard, so only the rewards are fetched.
        co_await IfAlive(*this, EndAsync(_cityTourApi->GetCityTourRewardHistoryAsync(host)));
    } else {
        co_await IfAlive(*this, EndAsync(_cityTourApi->DiscardCityTourAsync(host)));
    }
    _gameEventBus->OnCompleteCityTour();
    _gameModeExit->RequestExit();
}

// A template because the two requests answer with different types, which share the fields read
// here.
template <class Answer>
Task<> CityTourGameModeExitBehaviour::EndAsync(Task<Answer> request) {
    const auto [answer, commits] = co_await IfAlive(*this, CommitAsync(*_transactor, std::move(request)));
    const PerkKey pipo(answer.Response->receivedperkpipokey());
    // An empty key means that no Pipo was received, and the container keeps the one it had. The
    // reward group below is replaced in either case.
    if (pipo != PerkKey()) _totalRewardContainer->PerkPipo = pipo;
    _totalRewardContainer->RewardGroup = CityTourRewardUtil::CollectRewardGroup(*answer.Response);
}

void CityTourGameModeExitBehaviour::Describe(ComponentRecord<CityTourGameModeExitBehaviour>& record) {
    using Self = CityTourGameModeExitBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_cityTourApi, &Self::_totalRewardContainer, &Self::_gameModeExit, &Self::_cityTourRecord,
                   &Self::_gameEventBus, &Self::_transactor, &Self::_commonPopupOpener>();
}

}
