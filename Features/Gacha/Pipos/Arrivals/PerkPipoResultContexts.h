#pragma once

#include <optional>

#include "Base/Records/RewardGroup.h"
#include "Features/Gacha/Fwd.h"
#include "Features/Gacha/Pipos/Draws/PipoGachaPriceModelFactory.h"
#include "Model/Transactions/Commands/PipoCommands.h"

// What the player is shown when he gets Pipos.
namespace Nimb::Game {

// Where the film of the gate begins: on the way to it, before its closed doors, or as they are open.
enum class PerkPipoGachaStartType { Beginning, Gate, OpenedGate };

struct IPerkPipoResultContext {
    virtual ~IPerkPipoResultContext() = default;
    virtual const ApplyPerkPipoAddResultCommitResult& CommitResult() const = 0;
    virtual PerkPipoGachaStartType StartType() const = 0;
};

// Of a draw. It ends with a summary, from which the player may draw again.
class PerkPipoGachaResultContext : public IPerkPipoResultContext {
public:
    PerkPipoGachaResultContext(const PipoGachaPriceModelFactory& prices, ApplyPerkPipoAddResultCommitResult pipos,
                               RewardGroup duplicateRewards, std::optional<PipoGachaPriceKey> repurchasePriceKey,
                               int gachaCount)
        : DuplicateRewardGroup(std::move(duplicateRewards)),
          GachaCount(gachaCount),
          _prices(prices),
          _pipos(std::move(pipos)),
          _repurchasePriceKey(repurchasePriceKey) {}

    // All that came besides the Pipos.
    const RewardGroup DuplicateRewardGroup;
    const int GachaCount;

    const ApplyPerkPipoAddResultCommitResult& CommitResult() const override { return _pipos; }
    PerkPipoGachaStartType StartType() const override { return PerkPipoGachaStartType::Beginning; }
    // By what the player has now. Nothing after the first draw, which there is only once.
    std::optional<Framework::PurchasePriceModel> TryGetPurchasePrice() const {
        if (!_repurchasePriceKey) return std::nullopt;
        return _prices.Create(*_repurchasePriceKey, GachaCount);
    }

private:
    const PipoGachaPriceModelFactory& _prices;
    const ApplyPerkPipoAddResultCommitResult _pipos;
    const std::optional<PipoGachaPriceKey> _repurchasePriceKey;
};

// Of any other reward.
class PerkPipoAcquireResultContext : public IPerkPipoResultContext {
public:
    explicit PerkPipoAcquireResultContext(ApplyPerkPipoAddResultCommitResult pipos) : _pipos(std::move(pipos)) {}

    const ApplyPerkPipoAddResultCommitResult& CommitResult() const override { return _pipos; }
    PerkPipoGachaStartType StartType() const override { return PerkPipoGachaStartType::OpenedGate; }

private:
    const ApplyPerkPipoAddResultCommitResult _pipos;
};

}
