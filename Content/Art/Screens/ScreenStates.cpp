#include "Content/Art/Screens/ScreenStates.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Nimb::Content::ScreenKit {

namespace {

std::string StateDefs(std::string_view target, const std::vector<std::string>& looks) {
    return fmt::format(R"({{"_target":"{}","StateDefs":[{{{}}}]}})", target, fmt::join(looks, "},{"));
}

std::string Active(std::string_view target, std::string_view states) {
    std::vector<std::string> looks;
    for (const char state : states) looks.push_back(fmt::format(R"("Active":{})", state == '1'));
    return StateDefs(target, looks);
}

std::string Color(std::string_view color) { return fmt::format(R"("Color":"{}")", color); }

}

ScreenPart SeenIn(ScreenPart part, std::string_view states) {
    return part.With("SimpleFSMSetActive", Active("@", states));
}

std::string TwoColors(std::string_view first, std::string_view second) {
    return StateDefs("@", {Color(first), Color(second)});
}

std::string TwoStates(const std::vector<std::string>& machines) { return ManyStates(2, machines); }

std::string ManyStates(int count, const std::vector<std::string>& machines) {
    std::vector<std::string> transitions;
    for (int state = 0; state < count; ++state) transitions.push_back(fmt::format(R"({{"State":{}}})", state));
    return fmt::format(R"({{"_fsmListToControl":["{}"],"_transitions":[{}]}})", fmt::join(machines, R"(",")"),
                       fmt::join(transitions, ","));
}

ScreenPart& MakeStates(ScreenPart& part, std::string_view path, std::initializer_list<std::string_view> children) {
    ScreenPart states("States");
    const std::string place = path == "." ? "" : fmt::format("{}/", path);
    std::vector<std::string> machines;
    for (const std::string_view child : children) {
        std::string seen(children.size(), '0');
        seen[machines.size()] = '1';
        states.Add(ScreenPart(std::string(child)).With("SimpleFSMSetActive", Active(place + std::string(child), seen)));
        machines.push_back(fmt::format("{}States/{}", place, child));
    }
    return part.With("SimpleFSMController", ManyStates(static_cast<int>(children.size()), machines))
        .Add(std::move(states));
}

}
