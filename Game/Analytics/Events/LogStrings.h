#pragma once

#include <string>

#include "Base/Types/PlayerTypes.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Game/Analytics/Fwd.h"

// How events spell the game's choices. Each throws an ArgumentOutOfRangeException for a value that is none.
namespace Nimb::Game {

std::string ToLogString(VisitCashShopSource source);
std::string ToLogString(VisitCashShopAction action);
std::string ToLogString(VisitCostumeShopSource source);
std::string ToLogString(VisitCostumeShopAction action);
std::string ToLogString(FailPurchaseCostumeItemReason reason);
std::string ToLogString(LogoutSource source);
std::string ToLogString(ShareSheet::Result result);

}
