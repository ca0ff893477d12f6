/*
 * Builds the reward counters of a tour from a small table. CityTourParts::Counters goes through
 * the table, lets Counter draw each row, sets the results one step apart and, given a map, makes
 * them tappable. The names in the table become names of parts, and the JSON of UICityTourMapInfo
 * reaches for the same names by path, so both have to change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CityTourParts.h"
#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

struct Counted {
    const char* Name;
    std::string_view Sign, Color, OnClick;
    // Of which one is shown at a time.
    std::initializer_list<std::string_view> States;
};
const Counted counted[] = {{"Boxes", "Gift", orange, "OnPingNormalRewards", {"Count", "Done"}},
                           {"Pipo", "Pipo", blue, "OnPingPipoRewards", {"Count", "Met", "Done"}}};

// The path has to be that of the part that will hold the counter, since the states are addressed
// as path/Name/State, for example Safe/Counters/Boxes/State.
ScreenPart Counter(const Counted& what, std::string_view path) {
    ScreenPart counter(what.Name), state("State");
    state.Fill({70, 16}, {25, 0});
    for (const std::string_view name : what.States) {
        // Count becomes a text; Met becomes a blue Friend sign, and the remaining state, Done, a
        // green Check.
        state.Add(name == "Count" ? Told(name, {text, 40}).Fill()
                                  : ScreenPart(std::string(name))
                                        .Fill()
                                        .Add(Glyph(name == "Met" ? "Friend" : "Check", name == "Met" ? blue : green, 0)
                                                 .At({0.5f, 0.5f}, {}, {44, 44})));
    }
    MakeStates(state, fmt::format("{}/{}/State", path, what.Name), what.States);
    return std::move(counter.With("UIImage", Plate(paper, 38, shadow))
                         .Add(ScreenPart("Icon")
                                  .At({0, 0.5f}, {10, 0}, {56, 56})
                                  .With("UIImage", Plate(what.Color, 28, unseen))
                                  .Add(Glyph(what.Sign, white, 22)))
                         .Add(std::move(state)));
}

}

ScreenPart CityTourParts::Counters(std::string_view path, Vector2 step, std::string_view map) {
    ScreenPart counters("Counters");
    counters.With("UICityTourMapInfo", R"({"_boxRewardInfoRoot":"@/Boxes","_pipoRewardInfoRoot":"@/Pipo",
"_boxRewardFSMController":"@/Boxes/State","_pipoFSMController":"@/Pipo/State",
"_boxRemainCount":"@/Boxes/State/Count","_pipoRemainCount":"@/Pipo/State/Count",
"_rewardIcon":"@/Boxes/Icon","_pipoIcon":"@/Pipo/Icon"})");
    Vector2 place;
    for (const Counted& what : counted) {
        ScreenPart counter = Counter(what, path);
        counter.At({0, 1}, place, {150, 76});
        if (!map.empty()) CallsOnClick(counter, map, what.OnClick);
        counters.Add(std::move(counter));
        // With a step of {0, -90} the second counter stands 90 lower, which leaves 14 free below
        // the first, as that is 76 high.
        place = place + step;
    }
    return counters;
}

}
