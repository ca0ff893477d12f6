#pragma once

#include "Base/Types/Amounts.h"
#include "Model/Transactions/Fwd.h"

// What a transaction has brought, for those who show it. Zero when it says nothing of it.
namespace Nimb::Model::TransactionUtils {

GreenEssence GetGreenEssenceCollectingAmount(const ServerChanges& changes);
VeskMasterExp GetDeltaVeskMasterExp(const ServerChanges& changes);

}
