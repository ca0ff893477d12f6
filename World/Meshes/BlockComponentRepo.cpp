/*
 * Keeps a process-wide map from block component names to the components themselves. An identifier
 * builds its name from a place, a stock or a player, enters itself, and leaves when it is
 * destroyed. Devices find the same component only if they feed the same values in the same order.
 */
#include "World/Meshes/BlockComponentRepo.h"

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Records/PlayMapPacked.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/Hashing.h"
#include "Base/Types/PlayerKeys.h"

namespace Nimb::Game {

namespace {

std::unordered_map<TemplateBlockId, Handle<Component>>& NamedBlockComponents() {
    static std::unordered_map<TemplateBlockId, Handle<Component>> components;
    return components;
}

// The four words of its bytes, since players of any device have to find the same number.
int StableHash(const Guid& guid) {
    std::uint32_t hash = 0;
    // The shift runs through 0, 8, 16 and 24, so byte 5 lands in bits 8 to 15 whatever the byte
    // order of the machine.
    for (std::size_t i = 0; i < Guid::Size; ++i) hash ^= std::uint32_t{guid.Bytes()[i]} << i % 4 * 8;
    return static_cast<int>(hash);
}

}

void BlockComponentIdentifier::Register(std::string id, Component& component) {
    _id = TemplateBlockId(std::move(id));
    // Both fields have to be set before the repo is called, since it reads them from the
    // identifier.
    _component = component;
    BlockComponentRepo::Register(*this);
}

void BlockComponentIdentifier::Init(SegmentGuid segmentGuid, const BlockPlacement& placement, Component& component,
                                    int index) {
    const int place = CombineHash(StableHash(segmentGuid.GetValue()), placement.GetHashCode());
    // The index goes in last and tells apart components that share a place.
    Register(std::to_string(CombineHash(place, index)), component);
}

void BlockComponentIdentifier::Init(const PlayPropStockPacked& stock, Component& component, int instanceId, int index) {
    int hash = CombineHash(stock.StockId.GetValue(), Djb2::HashInt(stock.ObjectType));
    hash = CombineHash(hash, Djb2::HashInt(stock.ObjectAppearance));
    hash = CombineHash(hash, instanceId);
    Register(std::to_string(CombineHash(hash, index)), component);
}

void BlockComponentIdentifier::Init(const Mid& player, Component& component, int index) {
    Register(player.ToString() + std::to_string(index), component);
}

void BlockComponentIdentifier::OnDestroy() { BlockComponentRepo::UnRegister(*this); }

void BlockComponentRepo::Register(const BlockComponentIdentifier& identifier) {
    // A name that is taken already passes to the newcomer.
    NamedBlockComponents()[identifier.Id()] = identifier.GetNamed();
}

void BlockComponentRepo::UnRegister(const BlockComponentIdentifier& identifier) {
    const auto found = NamedBlockComponents().find(identifier.Id());
    if (found == NamedBlockComponents().end()) return;
    // A newer one of the same name stays.
    if (found->second == identifier.GetNamed()) NamedBlockComponents().erase(found);
}

Component* BlockComponentRepo::Get(const TemplateBlockId& id) {
    const auto found = NamedBlockComponents().find(id);
    return found == NamedBlockComponents().end() ? nullptr : found->second.Get();
}

// The map is static, so this empties it for everyone. Identifiers destroyed later find no entry
// and do nothing.
void BlockComponentRepo::Dispose() { NamedBlockComponents().clear(); }

}
