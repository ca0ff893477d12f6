/*
 * Runs the way home as one coroutine: first the transition, in which the Pipo's flow is begun,
 * then the result popup, and last the play event. The request handler returns without waiting for
 * it, so the coroutine holds its own copies of the services and of the shared rewards.
 */
#include "Features/CityTour/Ways/CityTourModeExitHandler.h"

#include "Base/Scenes/Tasks.h"
#include "Features/CityTour/Ways/CityTourResultPopupOpener.h"
#include "Features/CityTour/Ways/CityTourTransitioner.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Flows.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Transactions/Commands/PipoCommands.h"

namespace Nimb::Game {

void CityTourModeExitHandler::HandleExitRequest(const GameModeKey&) {
    WithExceptionLogger(HandleExitAsync(_services.Transitioner, _services, _found));
}

Task<> CityTourModeExitHandler::HandleExitAsync(CityTourTransitioner& transitioner, Services services,
                                                std::shared_ptr<const CityTourTotalRewardContainer> found) {
    static constexpr const char* owner = "The end of a tour";
    {
        const Subscription uninterrupted = services.Interruptions.BeginFlowScope(owner);
        // Empty until the callback has run, so the interface is hidden only then. It is declared
        // out here to outlast the callback: it ends with the block, after the popup and before the
        // event is sent.
        std::optional<GlobalUIActiveStackCollectionAllInactiveScope> hidden;
        Task<> pipo;
        co_await transitioner.ExitAsync([&]() -> Task<> {
            hidden.emplace(services.Interface, owner);
            // The task is only stored here and awaited after ExitAsync, so the transition is not
            // held up by the Pipo. Without a Pipo it stays empty.
            if (found->PerkPipo) pipo = ShowPipoAsync(transitioner, services, *found->PerkPipo);
            return {};
        });
        co_await pipo;
        if (!found->RewardGroup.IsEmpty()) co_await services.Results.PromptAsync(found->RewardGroup);
    }
    services.EventBus.InvokePlayEvent(PlayEventType::CityTourExitFlowEnd);
}

Task<> CityTourModeExitHandler::ShowPipoAsync(CityTourTransitioner&, Services services, PerkKey pipo) {
    const auto record = services.Pipos.TryGet(pipo);
    // Ending quietly here still lets the result popup follow.
    if (!record || !services.PipoFlow) co_return;
    ApplyPerkPipoAddResultCommitResult added;
    added.Add(record->Guid, record->Level, record->Level);
    co_await services.PipoFlow->ShowAsync(std::move(added));
}

}
