/*
 * Sends a draw to the server, commits the answer through the transactor and packs what came of it
 * into a result context. DrawAsync chooses between the tutorial call and the paid one, and both
 * then take the same path. The commit has to finish first, because the Pipos and the other rewards
 * are read from its results.
 */
#include "Features/Gacha/Pipos/Draws/PerkPipoGachaPanelServant.h"

#include "Features/Gacha/Pipos/Arrivals/PerkPipoResultContexts.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/PipoApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// Takes the first commit of the matching type and copies it out. Without one it throws, so no
// result context is ever made without Pipos.
ApplyPerkPipoAddResultCommitResult FindPipos(const Model::CommitResults& commits) {
    for (const auto& commit : commits) {
        if (const auto* pipos = dynamic_cast<const ApplyPerkPipoAddResultCommitResult*>(commit.get())) return *pipos;
    }
    throw InvalidOperationException("The draw has brought no Pipos.");
}

// Leaves the Pipos out of the rewards, since FindPipos delivers them separately and the context
// would otherwise hold them twice.
template <class Answer>
RewardGroup RestOf(const Answer& answer, const Model::CommitResults& commits) {
    return ItemUpdateCommitResult(answer.Response->updateresult(), commits).RewardGroup.DiscardPipos();
}

}

// A tutorial draw drops the price, as its request has no place for one.
Task<std::shared_ptr<PerkPipoGachaResultContext>> PerkPipoGachaPanelServant::DrawAsync(
    PipoGate gate, int gachaCount, Framework::PurchasePriceModel price) {
    return gate.Tutorial ? GachaTutorialPerkPipoAsync(*gate.Tutorial, gachaCount)
                         : GachaPerkPipoAsync(std::move(gate.Info), gachaCount, std::move(price));
}

Task<std::shared_ptr<PerkPipoGachaResultContext>> PerkPipoGachaPanelServant::GachaPerkPipoAsync(
    PipoGachaGateInfo gate, int gachaCount, Framework::PurchasePriceModel price) {
    // From the price only the kind of payment goes into the request, next to the count and the
    // gate.
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _api.GachaPerkPipoAsync(gachaCount, price.GetProtoGachaPayKind(), gate.Key));
    co_return std::make_shared<PerkPipoGachaResultContext>(_prices, FindPipos(commits), RestOf(answer, commits),
                                                           gate.PriceKey, gachaCount);
}

Task<std::shared_ptr<PerkPipoGachaResultContext>> PerkPipoGachaPanelServant::GachaTutorialPerkPipoAsync(
    PipoGachaTutorialKey tutorial, int gachaCount) {
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _api.GachaTutorialPerkPipoAsync(gachaCount, tutorial));
    // A tutorial draw has no price key to hand on, so the context gets none.
    co_return std::make_shared<PerkPipoGachaResultContext>(_prices, FindPipos(commits), RestOf(answer, commits),
                                                           std::nullopt, gachaCount);
}

}
