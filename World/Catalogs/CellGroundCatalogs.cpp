/*
 * Chooses the templates that make up the ground of a cell and appends them, with their local
 * positions, to a list given by the caller. The repo finds the tile catalog for a terrain, which
 * adds one template or six wedges and then lets its decoration catalog, if there is one, add
 * things in the middle and at connected borders. Decorations are drawn by coordinate and a fixed
 * seed, while clouds are drawn without a coordinate. The sums that the draw relies on are worked
 * out after a decoration catalog has been read.
 */
#include "World/Catalogs/CellGroundCatalogs.h"

#include <numeric>

#include "Base/Collections/Sequences.h"
#include "Base/Numbers/Vectors.h"
#include "Base/Types/Value.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<CellDecorationCatalog> registeredCellDecorationCatalog;
const RegisterSettings<CellGroundTileCatalog> registeredCellGroundTileCatalog;
const RegisterSettings<CellCloudCatalog> registeredCellCloudCatalog;
const RegisterSettings<CellGroundRepo> registeredCellGroundRepo;

// Part of each draw, so another value would rearrange the decorations of all cells.
constexpr int decorationSeed = 6971;
constexpr float cloudHeight = 11;

// Gives 0 for an empty list, which makes the draw below return nothing.
int SumOf(const std::vector<CellDecorationCatalog::Decoration>& decorations) {
    return std::accumulate(decorations.begin(), decorations.end(), 0,
                           [](int sum, const auto& decoration) { return sum + decoration.Probability; });
}

}

void CellDecorationCatalog::Decoration::Describe(Record<Decoration>& record) {
    using Self = Decoration;
    record.Fields<&Self::Template, &Self::Probability>();
}

// Keeps the totals so that they need not be added up for each cell. They must be worked out again
// whenever the lists change.
void CellDecorationCatalog::SumProbabilities() {
    _centerProbabilitySum = SumOf(_centerDecorations);
    _contactProbabilitySum = SumOf(_contactDecorations);
}

// A weighted draw: each decoration takes up as much of the range as its probability. With 10 and
// 30 the sum is 40; a roll of 9 falls to -1 at the first and picks it, while a roll of 10 leaves 0
// there, then falls to -30 and picks the second.
SceneObject* CellDecorationCatalog::PickRandomDecoration(const std::vector<Decoration>& decorations, int sum,
                                                         const FCell2& coord) {
    if (sum <= 0) return nullptr;
    int rest = GetRandomInt(coord.Untype(), sum, decorationSeed);
    for (const Decoration& decoration : decorations) {
        rest -= decoration.Probability;
        if (rest < 0) return decoration.Template.Get();
    }
    return nullptr;
}

// Opposite sides differ only in their signs: ForwardRight gives {432, 0, 288} and BackLeft gives
// {-432, 0, -288}.
Vector3 CellDecorationCatalog::CalculateContactPosition(DecorationDirection direction) {
    constexpr float length = 576, side = 432;
    switch (direction) {
        case DecorationDirection::Forward: return {0, 0, length};
        case DecorationDirection::ForwardRight: return {side, 0, length / 2};
        case DecorationDirection::BackRight: return {side, 0, -length / 2};
        case DecorationDirection::Back: return {0, 0, -length};
        case DecorationDirection::BackLeft: return {-side, 0, -length / 2};
        case DecorationDirection::ForwardLeft: return {-side, 0, length / 2};
    }
    // Reached only by a number cast to the enum that is none of its values.
    ThrowOutOfRange("direction", static_cast<int>(direction));
}

void CellDecorationCatalog::GetContactDecorations(TerrainConnectedDirs dirs, const FCell2& coord,
                                                  CellGroundPlacements& result) const {
    // The neighbours on the other three sides see to theirs, so that each border is decorated once.
    using enum DecorationDirection;
    for (const DecorationDirection direction : {Forward, ForwardRight, BackRight}) {
        // The direction's value is the number of its bit, so the order of the enum must match the
        // bits of the flags. For BackRight, which is 2, the flags are shifted right by two and the
        // lowest bit is tested.
        if ((static_cast<int>(dirs) >> static_cast<int>(direction) & 1) == 0) continue;
        // The draw depends on the cell alone and not on the direction, so all borders decorated by
        // one cell get the same template.
        SceneObject* picked = PickRandomDecoration(_contactDecorations, _contactProbabilitySum, coord);
        if (picked) result.push_back({picked, CalculateContactPosition(direction) + Vector3::Up * _decorationHeight});
    }
}

// The middle is drawn whatever the connections are. DecorationHeight raises only the things at the
// borders.
void CellDecorationCatalog::Get(TerrainConnectedDirs dirs, const FCell2& coord, CellGroundPlacements& result) const {
    SceneObject* center = PickRandomDecoration(_centerDecorations, _centerProbabilitySum, coord);
    if (center) result.push_back({center});
    GetContactDecorations(dirs, coord, result);
}

void CellDecorationCatalog::Describe(Record<CellDecorationCatalog>& record) {
    using Self = CellDecorationCatalog;
    record.Field("CenterDecorations", &Self::_centerDecorations);
    record.Field("ContactDecorations", &Self::_contactDecorations);
    record.Field("DecorationHeight", &Self::_decorationHeight);
    // Without this step both sums would stay 0 and no decoration would ever be picked.
    record.AfterReading<&Self::SumProbabilities>();
}

void CellGroundTileCatalog::Slice::Describe(Record<Slice>& record) { record.Fields<&Slice::Templates>(); }

SceneObject* CellGroundTileCatalog::GetSlice(TerrainConnectedSlice slice, int index) const {
    // Indexed by the value of the slice, so this order must follow that of TerrainConnectedSlice.
    // An index outside 0 to 5 makes at() throw.
    const Slice* const slices[] = {&_edgePair, &_edgeR, &_edgeL, &_full};
    return slices[static_cast<int>(slice)]->Templates.at(static_cast<std::size_t>(index)).Get();
}

void CellGroundTileCatalog::Get(TerrainConnectedDirs dirs, const FCell2& coord, CellGroundPlacements& result) const {
    if (IsSingle()) {
        result.push_back({_single});
    } else {
        // The same number serves as the direction whose connections are examined and as the place
        // of the wedge within its slice.
        for (int i = 0; i < 6; ++i) {
            result.push_back({GetSlice(TerrainHelper::Slice(dirs, static_cast<TerrainDirection>(i)), i)});
        }
    }
    // Added for both kinds of ground. A single template ignores the connections, but its
    // decorations still depend on them.
    if (_decorations) _decorations->Get(dirs, coord, result);
}

void CellGroundTileCatalog::Describe(Record<CellGroundTileCatalog>& record) {
    using Self = CellGroundTileCatalog;
    record.Field("GroundType", &Self::_groundType);
    record.Field("Single", &Self::_single);
    record.Field("EdgePair", &Self::_edgePair);
    record.Field("EdgeR", &Self::_edgeR);
    record.Field("EdgeL", &Self::_edgeL);
    record.Field("Full", &Self::_full);
    record.Field("Decorations", &Self::_decorations);
}

// Takes no coordinate, so unlike a decoration, a cloud is not tied to its cell.
const Handle<SceneObject>& CellCloudCatalog::Random() const { return PickRandom(_cellCloudTemplates); }

void CellCloudCatalog::Describe(Record<CellCloudCatalog>& record) {
    record.Field("CellCloudTemplates", &CellCloudCatalog::_cellCloudTemplates);
}

const Handle<CellGroundTileCatalog>& CellGroundRepo::CatalogOf(TerrainType terrainType) const {
    switch (terrainType) {
        case TerrainType::Sea: return _sea;
        case TerrainType::DeepBorder: return _deepBorder;
        case TerrainType::Hill: return _hill;
        case TerrainType::Lake: return _lake;
        case TerrainType::Shore: return _shore;
        case TerrainType::VillageBorder: return _villageBorder;
        case TerrainType::ShoreBorder: return _shoreBorder;
        case TerrainType::Deep: return _deep;
        case TerrainType::Village: return _village;
    }
    ThrowOutOfRange("terrainType", static_cast<int>(terrainType));
}

void CellGroundRepo::GetCellTemplate(TerrainType type, TerrainConnectedDirs dirs, const FCell2& coord,
                                     CellGroundPlacements& result) const {
    // A catalog must be set for each terrain that is asked for. Only the clouds and the decoration
    // of empty villages are optional.
    CatalogOf(type)->Get(dirs, coord, result);
}

void CellGroundRepo::GetCellCloud(CellGroundPlacements& result) const {
    if (_cellCloudCatalog) result.push_back({_cellCloudCatalog->Random(), {0, cloudHeight, 0}});
}

void CellGroundRepo::GetEmptyVillage(const FCell2& coord, CellGroundPlacements& result) const {
    // With no side connected, only the decoration in the middle can be added.
    if (_emptyVillageDecoration) _emptyVillageDecoration->Get(TerrainConnectedDirs::None, coord, result);
}

void CellGroundRepo::Describe(Record<CellGroundRepo>& record) {
    using Self = CellGroundRepo;
    // These strings name the fields in the record and are independent of the members, so a member
    // can be renamed without touching them.
    record.Field("Village", &Self::_village);
    record.Field("Lake", &Self::_lake);
    record.Field("Hill", &Self::_hill);
    record.Field("Sea", &Self::_sea);
    record.Field("Shore", &Self::_shore);
    record.Field("Deep", &Self::_deep);
    record.Field("VillageBorder", &Self::_villageBorder);
    record.Field("ShoreBorder", &Self::_shoreBorder);
    record.Field("DeepBorder", &Self::_deepBorder);
    record.Field("EmptyVillageDecoration", &Self::_emptyVillageDecoration);
    record.Field("CellCloudCatalog", &Self::_cellCloudCatalog);
}

}
