/*
 * Answers which picture outlines a vertex, from a table with one place for each of the 16 flag
 * combinations. Prepare fills the table once the settings are read, and Get only looks it up.
 */
#include "World/Land/TileGridCatalog.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Game {

// The pointer leads into the table, so preparing again changes what it shows. Flags above 15
// throw.
const TileGridElement* TileGridCatalog::Get(TileVertexFlag flags) const {
    const auto& element = _byFlags.at(static_cast<std::size_t>(flags));
    return element ? &*element : nullptr;
}

TileVertexFlag TileGridCatalog::Rotate(TileVertexFlag flags, int amount) {
    const int bits = static_cast<int>(flags);
    // Bits pushed out at the top return at the bottom: 3 by 3 is 24 | 1 = 25, and 15 of that
    // leaves 9.
    return static_cast<TileVertexFlag>((bits << amount | bits >> (4 - amount)) & 15);
}

void TileGridCatalog::Prepare() {
    _byFlags = {};
    for (const TileGridElement& element : _elements) {
        _byFlags.at(static_cast<std::size_t>(element.Flags)) = element;
        for (int turns = 1; turns < 4; ++turns) {
            const TileVertexFlag turned = Rotate(element.Flags, turns);
            auto& place = _byFlags[static_cast<std::size_t>(turned)];
            const RotationCW4 rotation = RotationCW4Utils::Add(element.Rotation, static_cast<RotationCW4>(turns));
            // Turned pictures only fill gaps, whereas one made for its flags overwrites whatever
            // was there.
            if (!place) place = TileGridElement{turned, element.Uv4, rotation};
        }
    }
}

void TileGridElement::Describe(Record<TileGridElement>& record) {
    using Self = TileGridElement;
    record.Fields<&Self::Flags, &Self::Uv4, &Self::Rotation>();
}

namespace {
const RegisterSettings<TileGridCatalog> registeredTileGridCatalog;
}

void TileGridCatalog::Describe(Record<TileGridCatalog>& record) {
    using Self = TileGridCatalog;
    record.Fields<&Self::CommonMesh, &Self::CommonMaterial>();
    record.Field("Elements", &Self::_elements);
    record.AfterReading<&Self::Prepare>();
}

}
