/*
 * Registers the API classes of this module with the container, through a single template call that
 * lists them.
 */
#include "Network/Player/PlayerApis.h"

#include "Engine/Injection/Container.h"
#include "Network/Player/AchievementApi.h"
#include "Network/Player/CashShopApi.h"
#include "Network/Player/CityRatingApi.h"
#include "Network/Player/CityTourApi.h"
#include "Network/Player/CollectingBookApi.h"
#include "Network/Player/CreatorApi.h"
#include "Network/Player/DailyMissionApi.h"
#include "Network/Player/DroneTaxiApi.h"
#include "Network/Player/EventApi.h"
#include "Network/Player/InputApi.h"
#include "Network/Player/MailApi.h"
#include "Network/Player/MypoApi.h"
#include "Network/Player/NoticeApi.h"
#include "Network/Player/PipoApi.h"
#include "Network/Player/PipoCollectionApi.h"
#include "Network/Player/RepresentativeImageApi.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/SpecialBlockGachaApi.h"
#include "Network/Player/StoreApis.h"
#include "Network/Player/UserApi.h"
#include "Network/Player/UserQueryApi.h"
#include "Network/Player/VeskPassApi.h"
#include "Network/World/ApiRequests.h"

namespace Nimb::Network {

void InstallPlayerApis(Container& container) {
    // The classes are template arguments, and their headers are included above so that their
    // definitions are known here. A new API class needs both its include and an entry in this
    // list, or this function leaves its interface unbound. SimpleUserRecordRepo is not listed: it
    // is no Api, and its constructor takes records and a clock.
    BindApis<SocialApi, UserQueryApi, UserApi, MailApi, NoticeApi, AchievementApi, MypoApi, InputApi, CashShopApi,
             VeskPassApi, ItemStoreApi, InventoryApi, TimeCurrencyApi, SeasonCurrencyApi, CityTourApi, DroneTaxiApi,
             CityRatingApi, RepresentativeImageApi, PipoApi, PipoCollectionApi, SpecialBlockGachaApi, CollectingBookApi,
             CreatorApi, DailyMissionApi, EventApi>(container);
}

}
