/*
 * Looks up the price in the row of the level being left, and returns it together with the wallet's
 * verdict.
 */
#include "Game/Rules/Payments/AbilityLevelUpConditionChecker.h"

#include "Data/Tables/Abilities/AbilityTables.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

AbilityLevelUpConditionSummary AbilityLevelUpConditionChecker::Summarize(const AbilityLevelKey& from) const {
    const Price price = _levels[from].Price();
    return {WalletRecordUtils::CheckPrice(_wallet, price), price};
}

}
