/*
 * Turns the player's pass to the season that is on, and finds that season for other calls. Renew
 * is what changes the save: it mails the rewards left over from the season before, puts that pass
 * away in otherpasses and takes out the one for the new season, or makes it. Both forms of
 * SeasonOf only compare, and refuse a pass that Renew has yet to turn.
 */
#include "Server/Players/SeasonPass.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Types/TimeParsing.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Data/Tables/SeasonPass/VeskPassSettings.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Letters.h"
#include "Server/Players/RewardSum.h"

namespace Nimb::Server::SeasonPass {

namespace {

const Data::VeskPassPeriodInfo* FindSeason(const GameRules& rules, UtcTime time) {
    for (const Data::VeskPassPeriodInfo& season : rules.Get<Data::VeskPassPeriodTable>()) {
        // Both ends belong to the season, and where two overlap, the first in the table wins.
        if (ToUtcTime(season.StartDate) <= time && time <= ToUtcTime(season.EndDate)) return &season;
    }
    return nullptr;
}

// Owners of the pass are paid for the experience beyond its last level.
RewardItems SellSurplus(const GameRules& rules, VeskPassRewardGroupKey group, Protocol::ProtoGetVeskPassInfoRes& pass) {
    const auto& settings = rules.Get<Data::VeskPassSettings>();
    const std::int64_t price = settings.MaxLevelRewardPrice().GetValue();
    const VeskPassExp lastLevel = rules.Get<Data::VeskPassRewardTable>().GetMaxLevelExp(group);
    // With the last level at 1,000, a price of 300 and 1,700 experience, this is 700 / 300 = 2.
    // Two rewards are paid and 1,100 experience is left.
    const std::int64_t times = (pass.veskpassexp() - lastLevel.GetValue()) / price;
    if (times <= 0) return {};
    pass.set_veskpassexp(static_cast<int>(pass.veskpassexp() - times * price));
    const auto [blockPiece, crystal] = settings.MaxLevelReward();
    return Json::Read<RewardItems>(fmt::format(R"({{"Currency":{{"BlockPiece":{},"Crystal":{}}}}})",
                                               times * blockPiece.GetValue(), times * crystal.GetValue()));
}

// A letter for each track. What was sent counts as taken: a clock that was wrong may lead back to this season.
void SendUntaken(Caller& caller, const Data::VeskPassPeriodInfo& season) {
    Protocol::ProtoGetVeskPassInfoRes& pass = *caller.Player.mutable_veskpass();
    const auto& levels = caller.Rules.Get<Data::VeskPassRewardTable>();
    const Level reached = levels.GetLevelFromExp(season.RewardGroup, VeskPassExp(pass.veskpassexp()));
    RewardSum usual, paid;
    for (const Data::VeskPassRewardInfo& level : levels[season.RewardGroup]) {
        // Relies on levels in rising order, since the first one out of reach ends the loop.
        if (level.Level > reached) break;
        // The mark is the highest level taken: with 3 taken and 5 reached, levels 4 and 5 are
        // sent.
        if (level.Level.GetValue() > pass.finalfreerewardedlevel()) usual.Add(level.FreeItems());
        if (level.Level.GetValue() > pass.finalspecialrewardlevel()) paid.Add(level.VeskPassItems());
    }
    const auto send = [&](const RewardSum& rewards) {
        if (!rewards.IsEmpty()) SendMail(caller.Player, "PassOver", rewards.ToJson(), caller.Now);
    };
    send(usual);
    pass.set_finalfreerewardedlevel(reached.GetValue());
    // The paid rewards were summed up for everyone, but without the pass they are dropped here and
    // their mark stays as it was.
    if (!pass.isactivatedveskpass()) return;
    // Also lowers the experience in the save by what it sells, so that the same surplus is not
    // paid twice.
    paid.Add(SellSurplus(caller.Rules, season.RewardGroup, pass));
    send(paid);
    pass.set_finalspecialrewardlevel(reached.GetValue());
}

}

Protocol::ProtoGetVeskPassInfoRes Renew(Caller& caller) {
    const Data::VeskPassPeriodInfo* season = nullptr;
    // The last second before the next one belongs to none.
    const auto isOn = [&](UtcTime time) { return (season = FindSeason(caller.Rules, time)) != nullptr; };
    if (!Deeds::FindRightMoment(caller.Now, isOn)) return {};
    Protocol::ProtoGetVeskPassInfoRes& pass = *caller.Player.mutable_veskpass();
    if (pass.veskpasskey() == season->Key.GetValue()) return pass;
    const auto* last = caller.Rules.Get<Data::VeskPassPeriodTable>().TryGetValue(VeskPassKey(pass.veskpasskey()));
    // SendUntaken does not say whether it wrote a letter, so the letters are counted before and
    // after.
    const int mails = caller.Player.mails_size();
    // For a key that is not in the table nothing is sent, but the pass is turned all the same.
    if (last) SendUntaken(caller, *last);
    auto& others = *caller.Player.mutable_liveops()->mutable_otherpasses();
    const int key = season->Key.GetValue();
    const auto found = std::ranges::find(others, key, &Protocol::ProtoGetVeskPassInfoRes::veskpasskey);
    Protocol::ProtoGetVeskPassInfoRes& next = found == others.end() ? *others.Add() : *found;
    next.set_veskpasskey(key);
    // The two trade places: going from season 1 to 2, the entry that held 2 now holds 1 under its
    // own key, where a later return finds it with its marks.
    pass.Swap(&next);
    Protocol::ProtoGetVeskPassInfoRes answer = pass;
    // Set on the answer and not in the save, or each later call would tell of the letter again.
    answer.set_hassentbeforeseasonrewardmail(caller.Player.mails_size() > mails);
    return answer;
}

const Data::VeskPassPeriodInfo& SeasonOf(const Caller& caller) {
    const Data::VeskPassPeriodInfo* season = nullptr;
    const auto isOn = [&](UtcTime time) {
        season = FindSeason(caller.Rules, time);
        // Asks for the season of the player's own pass and not for just any, so that near a turn a
        // moment of the old season can still fit.
        return season && season->Key.GetValue() == caller.Player.veskpass().veskpasskey();
    };
    if (Deeds::FindRightMoment(caller.Now, isOn)) return *season;
    // The present moment alone picks the error: if a season is on, the player has yet to turn to
    // it.
    throw Refusal(FindSeason(caller.Rules, caller.Now) ? OtherSeason : NoSeason);
}

const Data::VeskPassPeriodInfo& SeasonOf(const Caller& caller, int shownKey) {
    const Data::VeskPassPeriodInfo& season = SeasonOf(caller);
    if (season.Key.GetValue() != shownKey) throw Refusal(OtherSeason);
    return season;
}

}
