/*
 * Checks how ToScrollData arranges logs around the last check time. Each row becomes one letter,
 * so a whole list compares as a string.
 */
#include <gtest/gtest.h>

#include "Features/Profiles/Social/Logs/SocialLogRows.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

TEST(SocialLogRows, PutWhatIsNewAboveTheRest) {
    constexpr std::int64_t lastCheck = 10;
    const struct {
        std::vector<std::int64_t> Times;
        const char* Rows;
    } cases[] = {{{}, ""}, {{12, 11}, "TNN"}, {{10, 9}, "oo"}, {{12, 11, 10, 9}, "TNNLoo"}};
    for (const auto& [times, expected] : cases) {
        std::vector<Model::SocialLogRecord> logs;
        for (const std::int64_t time : times) {
            Protocol::ProtoSocialLog2 log;
            log.set_createunixtime(time);
            logs.emplace_back(log);
        }
        Model::SocialLogRecordRepo repo;
        repo.Set(logs);
        std::string rows;
        // The comparison is strict, so a log at exactly 10 is old.
        for (const auto& row : ToScrollData(repo, [](UtcTime time) { return time > UtcTime(lastCheck); })) {
            // Rows without a record are T above the new logs and L between new and old. L is
            // missing when either side is empty.
            rows += row.LogRecord ? (row.IsNew ? "N" : "o") : row.IsNew ? "T" : "L";
        }
        EXPECT_EQ(expected, rows);
    }
}

}
