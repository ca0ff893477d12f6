/*
 * Checks two lookups for the city tour: the number of boxes for a count of used tickets, and the
 * box design that applies at a given time. Both parse small JSON tables and then probe the edges,
 * such as a count without a row or the last instant of a period.
 */
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Cities/CityTourTables.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using Cities = TableTest;

TEST_F(Cities, HideBoxesForTicketsInTheDesignOfTheDay) {
    const auto rewards = Parse<CityTourRewardTable>(R"([{"UsedTicketCount":2,"BoxCount":5}])");
    EXPECT_EQ(5, rewards->GetBoxCount(Ticket(2)));
    EXPECT_EQ(0, rewards->GetBoxCount(Ticket(3)));
    EXPECT_THROW(Parse<CityTourRewardTable>(R"([{"UsedTicketCount":2},{"UsedTicketCount":2}])"), ArgumentException);

    const std::string events = R"(
        {"Key":"Snow","OverrideDesign":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}},
        {"Key":"Ice","OverrideDesign":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-02T00:00:00Z"}}])";
    const auto designs = Parse<CityTourBoxDesignTable>(R"([{"Key":"Plain","UIAsset":{"Gold":"Box"}},)" + events);
    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    // Snow ends at this very instant and still counts, and it wins over Ice as the earlier row.
    // Both win over Plain, which has no dates.
    EXPECT_EQ("Snow", designs->GetCurrentInfo(february)->Key.ToString());
    EXPECT_EQ("Ice", designs->GetCurrentInfo(february.AddHours(1))->Key.ToString());
    // On 10 February both periods are over, so the design without dates is left.
    const CityTourBoxDesignInfo* plain = designs->GetCurrentInfo(february.AddDays(9));
    EXPECT_EQ("Plain", plain->Key.ToString());
    EXPECT_EQ("Box", plain->UIAsset.At(CityTourRewardTier::Gold));
    EXPECT_EQ(nullptr, Parse<CityTourBoxDesignTable>("[" + events)->GetCurrentInfo(february.AddDays(9)));
}

}
