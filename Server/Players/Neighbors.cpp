#include "Server/Players/Neighbors.h"

#include <fmt/format.h>

#include <array>

#include "Server/Content/GameRules.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::Neighbors {

namespace {

constexpr std::string_view prefix = "neighbor";
constexpr std::array names{"Alba",  "Bruno", "Carla", "Dario", "Elin", "Falk",
                           "Greta", "Hugo",  "Ines",  "Jonas", "Kaja", "Liam"};

struct Work {
    const char *Shape, *Building, *Title;
};
constexpr std::array works{Work{"Grove", "aAttraction1x1", "grove"},
                           Work{"Windmill", "aAttraction2x2", "windmill"},
                           Work{"FountainSquare", "aAttraction3x3", "fountain"},
                           Work{"Castle", "aAttraction4x4", "castle"},
                           Work{"Farm", "aAttraction2x2", "farm"},
                           Work{"Carousel", "aAttraction3x3", "carousel"}};

}

void Add(PlayerStore& players, int count, UtcTime now) {
    // The first village is for the first real player.
    for (int number = 2; number < count + 2; ++number) players.Create(fmt::format("{}{}", prefix, number), number, now);
}

void PublishBlueprints(PlayerStore& players, const GameRules& rules, int count, UtcTime now) {
    for (int number = 2; number < count + 2; ++number) {
        const auto& [shape, building, title] = works[static_cast<std::size_t>(number) % works.size()];
        const std::string name = names[static_cast<std::size_t>(number - 2) % names.size()];
        Blueprints::Publish(players,
                            {fmt::format("{}{}", prefix, number), fmt::format("{}'s {}", name, title), building,
                             Blueprints::MessageOf(rules.Blueprint(shape))},
                            now);
    }
}

NewPlayer Describe(const std::string& mid, int number, const std::string& cellId, UtcTime now) {
    if (!mid.starts_with(prefix)) return {mid, fmt::format("Player{}", number), number, cellId, 0, now};
    const std::string name = names[static_cast<std::size_t>(number - 2) % names.size()];
    return {mid, name, number, cellId, number, now};
}

}
