/*
 * Checks the text of the events that loggers, shop visits and listeners put into the queue. Each
 * test calls one of them as the game would and then reads the queue with TakeEvents. Several
 * compare a key between two events, because events that belong to the same visit, share or
 * download can only be joined by it. The other checks cover the order of properties, the spelling
 * of values and what happens with values or calls that don't fit.
 */
#include "Engine/Core/Errors.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Analytics/Events/FunnelLogger.h"
#include "Game/Analytics/Events/LogStrings.h"
#include "Game/Analytics/Listeners/CdnSyncEventListener.h"
#include "Game/Analytics/Listeners/GrpcExchangeHandler.h"
#include "Game/Analytics/Shops/ShopLoggingContexts.h"
#include "Game/Analytics/Tests/AnalyticsTest.h"

namespace Nimb::Game {

namespace {

// Hex digits and hyphens, 36 in all, which is the length of a GUID written with hyphens.
const std::string visitKey = "[-0-9a-f]{36}";

// The value of a property.
std::string Find(const std::string& events, const std::string& key) {
    // Five characters surround the key in the pattern: a quote before it, then a quote, a colon, a
    // space and a quote. For visitKey the value thus begins 8 + 5 = 13 characters after the hit.
    // The property must be there and hold a string, since a number has no opening quote.
    const std::size_t start = events.find("\"" + key + "\": \"") + key.size() + 5;
    return events.substr(start, events.find('"', start) - start);
}

}

TEST_F(AnalyticsTest, TellsOfOneVisitToTheCashShop) {
    CashShopLoggingContext visit;
    visit.Visit(VisitCashShopSource::PackageButton);
    const std::string first = TakeEvents();
    EXPECT_THAT(first, testing::MatchesRegex("\"event\": \"visitCashShop\", \"properties\": \\{\"action\": "
                                             "\"visit_cashshop\", \"detail\": \"package_icon\", \"visitKey\": \"" +
                                             visitKey + "\"\\}\n"));

    const MerchandiseKey product("Cake.Small");
    // Four views give three events. Seeing the same product again is told with Told but not with
    // Left, and a membership with the same text counts as another product.
    visit.ViewProduct(product, SeenAgain::Left);
    visit.ViewProduct(MerchandiseMembershipKey("Cake.Small"), SeenAgain::Left);
    visit.ViewProduct(product, SeenAgain::Told);
    visit.ViewProduct(product, SeenAgain::Left);
    EXPECT_EQ(3, std::ranges::count(TakeEvents(), '\n'));
    visit.CompletePurchase(product, "GPA.1");
    const std::string last = TakeEvents();
    // The product key goes out in lower case, while the order's text keeps its capitals.
    EXPECT_THAT(last, HasSubstr("\"detail\": \"cake.small\""));
    EXPECT_THAT(last, HasSubstr("\"subDetail\": \"GPA.1\""));
    EXPECT_EQ(Find(first, "visitKey"), Find(last, "visitKey"));
}

TEST_F(AnalyticsTest, TellsWhichCostumesWereTooDear) {
    CostumeShopLoggingContext visit;
    visit.FailPurchase({CostumeItemKey(3), CostumeItemKey(4)}, FailPurchaseCostumeItemReason::Crystal,
                       AfterFailure::StayedInShop);
    EXPECT_THAT(TakeEvents(),
                testing::MatchesRegex(".*\\{\"action\": \"purchase_fail\", \"visitKey\": \"" + visitKey +
                                      "\", \"detail\": \"crystal\", \"costumeItemKey\": \\[3, 4\\]\\}\n"));
    // The cast makes a value outside the actions that have a text; it has to throw instead of
    // sending something unreadable.
    EXPECT_THROW(ToLogString(static_cast<VisitCostumeShopAction>(5)), ArgumentOutOfRangeException);
}

// The sharer's event and that of whoever follows the link can be joined.
TEST_F(AnalyticsTest, GivesWhatIsSharedOneKey) {
    const BlueprintGuid blueprint(Guid::New());
    ClientLogger::ShareBlueprint(blueprint, ShareSheet::Result::NotShared, "mail");
    const std::string shared = TakeEvents();
    EXPECT_THAT(shared, HasSubstr("\"result\": \"not_shared\", \"channel\": \"mail\""));
    // No sharing key is passed from the first call to this one. The blueprint is what they have in
    // common, and both events must still carry the same key.
    ClientLogger::EnterThroughSharedBlueprint(Mid(""), blueprint);
    EXPECT_EQ(Find(shared, "sharingKey"), Find(TakeEvents(), "sharingKey"));
    ClientLogger::ShareMyProfile(ShareSheet::Result::Shared, "");
    EXPECT_THAT(TakeEvents(), testing::Not(HasSubstr("sharingKindDetail")));
}

TEST_F(AnalyticsTest, TellsHowRequestsEnd) {
    GrpcExchangeHandler handler;
    Network::Exchange exchange{.Id = Network::ExchangeId(7), .MethodName = "FollowAsync"};
    handler.BeforeRequest(exchange);
    handler.AfterResponse(exchange, RpcException(StatusCode::DeadlineExceeded, "late"));
    EXPECT_THAT(TakeEvents(),
                testing::ContainsRegex("\\{\"rpcName\": \"FollowAsync\", \"rpcStatusCode\": \"DeadlineExceeded\", "
                                       "\"errorMessage\": \"late\", \"rpcLatencyMsec\": [0-9]+\\}"));
    // The first response used up what BeforeRequest had noted for id 7, so a second one throws.
    // Another BeforeRequest makes the same id usable again.
    EXPECT_THROW(handler.AfterResponse(exchange, Exception("twice")), KeyNotFoundException);
    handler.BeforeRequest(exchange);
    // A plain exception carries no status code, so Unknown is told with the exception's own
    // message.
    handler.AfterResponse(exchange, Exception("odd"));
    EXPECT_THAT(TakeEvents(), HasSubstr("\"rpcStatusCode\": \"Unknown\", \"errorMessage\": \"odd\""));
}

TEST_F(AnalyticsTest, TellsHowDownloadsGo) {
    CdnSyncEventListener listener;
    listener.OnStartDownload("3.zip", 500);
    const std::string start = TakeEvents();
    // The failure is reported without naming the download, so the listener has to remember the id
    // it gave at the start.
    listener.OnFailedDownload(SyncException(SyncExceptionType::DownloadHttp, 503));
    const std::string failure = TakeEvents();
    EXPECT_EQ(Find(start, "cdnDownloadId"), Find(failure, "cdnDownloadId"));
    EXPECT_THAT(failure, HasSubstr("\"errorMessage\": \"DownloadHttp, "));
    EXPECT_THAT(failure, HasSubstr("\"httpStatusCode\": 503"));
}

TEST_F(AnalyticsTest, TellsHowFarPlayersCome) {
    TitleFunnel::LogEnd(TitleFunnel::Step::DownloadCdn);
    // The expected text stops at the sequence number, so properties after it are left unchecked.
    EXPECT_THAT(TakeEvents(), HasSubstr("{\"funnelName\": \"tutorial\", \"funnelCode\": \"cdn_download\", "
                                        "\"funnelStatus\": \"End\", \"funnelContents\": \"\", \"funnelSeq\": 2"));
}

}
