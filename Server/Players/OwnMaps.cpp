/*
 * Judges maps, saves them and describes them to a caller. Check goes down from scenes to stocks,
 * rules and actions and throws Refusal at whatever breaks the limits of the settings. Save does
 * not call it, so a map sent by a player has to pass Check first. InfoOf gives out what Save has
 * stored, with a full address for the picture.
 */
#include "Server/Players/OwnMaps.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Protocol/PlayMaps.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::OwnMaps {

namespace {

// Both ends are allowed, and as they are floats like the scales, a scale of exactly 0.1f passes.
constexpr float smallest = 0.1f, largest = 100;
constexpr std::string_view general = "General/";

bool IsSound(const PlayPropInstancePacked& thing) {
    const auto& [x, y, z] = thing.Position;
    const auto& [turnX, turnY, turnZ, turnW] = thing.Rotation;
    const bool isSomewhere = std::ranges::all_of(std::array{x, y, z, turnX, turnY, turnZ, turnW},
                                                 [](float number) { return std::isfinite(number); });
    // What is no number is neither.
    return isSomewhere && std::ranges::all_of(std::array{thing.Scale.x, thing.Scale.y, thing.Scale.z},
                                              [](float scale) { return scale >= smallest && scale <= largest; });
}

// Walks through the actions as a room runs them. A map by strangers may lead in circles.
class ActionWalk {
public:
    // There are as many steps to spend as there are actions, so a walk that comes back to one runs
    // out. If 1 leads to 2 and 2 to 1, the third step finds nothing left. An action reached by two
    // ways is paid for twice.
    ActionWalk(const PlayRulePacked& rule, int levels) : _left(std::ssize(rule.AllActions)) {
        for (const PlayRuleActionPacked& action : rule.AllActions) _actions.emplace(action.ActionId, &action);
        _isSound = Enter(rule.Sequence, levels);
    }
    bool IsSound() const { return _isSound; }

private:
    // An empty sequence is sound at any depth, while one with actions needs a level left. The
    // levels bound how deep the calls nest, and the steps bound how many there are. An id that no
    // action has is refused.
    bool Enter(const std::vector<int>& sequence, int levels) {
        return sequence.empty() ||
               (levels > 0 && std::ranges::all_of(sequence, [&](int id) {
                    const auto action = _actions.find(id);
                    return action != _actions.end() && --_left >= 0 && Enter(action->second->Sequence, levels - 1);
                }));
    }

    std::unordered_map<int, const PlayRuleActionPacked*> _actions;
    std::ptrdiff_t _left;
    bool _isSound = false;
};

// Missing rules are refused, not taken for an empty set. This holds for a scene as for each of its
// stocks.
bool IsSound(const std::optional<PlayRuleSetPacked>& rules, const Data::PlayMapRestrictionInfo& limits) {
    return rules && std::ssize(rules->Rules) <= limits.MaxRuleCount &&
           std::ranges::all_of(rules->Rules, [&](const PlayRulePacked& rule) {
               return ActionWalk(rule, limits.MaxRuleIndent).IsSound();
           });
}

// The sizes are compared first, so that a scene with far too much in it is refused before its
// parts are walked through.
bool IsSound(const PlayScenePacked& scene, const Data::PlayMapRestrictionInfo& limits) {
    return std::ssize(scene.Stocks) <= limits.MaxStockCountInScene &&
           std::ssize(scene.Instances) <= limits.MaxInstanceCountInScene && IsSound(scene.RuleSet, limits) &&
           std::ranges::all_of(scene.Stocks, [&](const auto& stock) { return IsSound(stock.RuleSet, limits); }) &&
           std::ranges::all_of(scene.Instances, [](const auto& thing) { return IsSound(thing); });
}

}

void Check(const GameRules& rules, const Protocol::ProtoMultiModePlayMapRule& map) {
    const Data::PlayMapRestrictionInfo& limits = rules.Get<Data::MultiPlaySettings>().PlayMapRestriction;
    const PlayMapPacked packed = Protocol::FromProto(map);
    const bool isSound = std::ssize(packed.Scenes) <= limits.MaxSceneCount &&
                         std::ranges::all_of(packed.Scenes, [&](const auto& scene) { return IsSound(scene, limits); });
    if (!isSound) throw Refusal();
}

void Save(PlayerStore& players, Saves::PlayMap& map, Protocol::ProtoMultiModePlayMapData content) {
    Protocol::ProtoMultiModePlayMapInfo& info = *map.mutable_info();
    const Protocol::ProtoMultiModePlayMapRule& rule = content.playmaprule();
    const Protocol::ProtoChunkRect& place = rule.chunkrect();
    // Sizes are the difference of the corners: from -2 to 3 makes 5.
    info.mutable_areachunksize()->set_width(place.max().x() - place.min().x());
    info.mutable_areachunksize()->set_length(place.max().z() - place.min().z());
    // A map that is saved again still has its former settings, which would otherwise be there
    // twice.
    info.clear_generalsettings();
    for (const auto& setting : rule.settings()) {
        if (setting.settingkey().starts_with(general)) *info.add_generalsettings() = setting;
    }
    // Ties the content to its map, and must be done before the content is turned into a string.
    content.set_playmapguid(info.playmapguid());
    players.SavePlayMap(map, content.SerializeAsString());
}

// The server may have another address than when the picture was taken.
Protocol::ProtoMultiModePlayMapInfo InfoOf(const Caller& caller, const Saves::PlayMap& map) {
    // A copy, so that the saved map keeps the bare name of its picture. An empty name stays empty
    // and does not become an address that leads to no picture.
    Protocol::ProtoMultiModePlayMapInfo info = map.info();
    if (!info.imageurl().empty()) info.set_imageurl(caller.Address + "/pictures/" + info.imageurl());
    return info;
}

}
