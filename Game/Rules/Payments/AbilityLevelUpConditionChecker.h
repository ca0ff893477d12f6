/*
 * Tells whether an ability can be raised from a given level and what that costs. Both questions go
 * through Summarize, so the short answer and the detailed one cannot disagree.
 */
#pragma once

#include "Base/Records/Price.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

struct AbilityLevelUpConditionSummary {
    bool CanLevelUp = true;
    // Filled in whether or not the player can pay, so it can be shown in both cases.
    Base::Price Price;
};

// Whether the player can pay for the next level of an ability.
struct IAbilityLevelUpConditionChecker {
    virtual ~IAbilityLevelUpConditionChecker() = default;
    virtual bool CanLevelUp(const AbilityLevelKey& fromAbilityLevelKey) const = 0;
    virtual AbilityLevelUpConditionSummary Summarize(const AbilityLevelKey& fromAbilityLevelKey) const = 0;
};

class AbilityLevelUpConditionChecker : public Object, public IAbilityLevelUpConditionChecker {
public:
    using Interfaces = Types<IAbilityLevelUpConditionChecker>;

    AbilityLevelUpConditionChecker(const AbilityLevelTable& levels, const WalletRecord& wallet)
        : _levels(levels), _wallet(wallet) {}

    bool CanLevelUp(const AbilityLevelKey& from) const override { return Summarize(from).CanLevelUp; }
    AbilityLevelUpConditionSummary Summarize(const AbilityLevelKey& from) const override;

private:
    // Held by reference, so each call sees the wallet as it is then; table and wallet must outlive
    // the checker.
    const AbilityLevelTable& _levels;
    const WalletRecord& _wallet;
};

}
