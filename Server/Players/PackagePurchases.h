#pragma once

#include "Base/Types/ShopKeys.h"
#include "Server/Fwd.h"

// How often a player has bought each package of the cash shop, whatever he paid with.
namespace Nimb::Server::PackagePurchases {

Protocol::ProtoPackagePurchaseInfo& Of(Saves::Player& player, const MerchandiseKey& package);
Protocol::ProtoPackagePurchaseInfo& Count(Caller& caller, const MerchandiseKey& package);

}
