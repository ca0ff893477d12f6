/*
 * Collects the decorators that features register and puts together the definition for one kind of
 * scaffold. Registrations go into one shared multimap by kind; Of copies those of its kind and
 * picks the layer.
 */
#include "World/Streaming/Scaffolds/VillageScaffoldDef.h"

#include <algorithm>
#include <map>

namespace Nimb::Game {

namespace {

std::multimap<ScaffoldKind, VillageScaffoldDef::Decorator>& ScaffoldDecorators() {
    // Built on the first call, so static objects in other files can register whatever the order of
    // their initialisation.
    static std::multimap<ScaffoldKind, VillageScaffoldDef::Decorator> decorators;
    return decorators;
}

}

AnyScaffoldDecorator::AnyScaffoldDecorator(std::string childName, ScaffoldKind kind,
                                           VillageScaffoldDef::MakeDecorator make) {
    ScaffoldDecorators().emplace(kind, VillageScaffoldDef::Decorator{std::move(childName), std::move(make)});
}

VillageScaffoldDef VillageScaffoldDef::Of(ScaffoldKind kind) {
    const bool isPin = kind == ScaffoldKind::SomeoneVillagePin || kind == ScaffoldKind::CityRatingVillagePin;
    VillageScaffoldDef def{isPin ? PinLayer : WorldLayer, {}};
    const auto [first, last] = ScaffoldDecorators().equal_range(kind);
    for (auto entry = first; entry != last; ++entry) def.Decorators.push_back(entry->second);
    // That order is not fixed between files, so sorting makes the result independent of it.
    std::ranges::sort(def.Decorators, {}, &Decorator::ChildName);
    return def;
}

}
