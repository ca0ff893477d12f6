#pragma once

#include <vector>

#include "Base/Types/PipoTypes.h"
#include "Data/Tables/Pipos/PipoColorTables.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

// Marks parts that move by themselves, and so cannot become one mesh with the others.
struct IRealtimeActivePipoPart {
    virtual ~IRealtimeActivePipoPart() = default;
};

// The loaded looks of a Pipo. What it does not wear is null; nothing here belongs to it.
struct PipoAppearanceAsset {
    PipoSkinColorRow SkinColor;
    PipoHairColorRow HairColor;
    Handle<Texture> Top, Bottom;
    Handle<SceneObject> Eye, Eyebrow, Mouth, Hair, FaceAcc, BreastAcc, WaistAcc, HandL, HandR;

    struct Part {
        PipoPartType Type;
        Handle<SceneObject> Template;
    };
    // Those that are worn, in the order in which they are put on.
    std::vector<Part> Parts() const;
    // Those of them that move by themselves.
    std::vector<Part> IterateRuntimeActiveAssets() const;
    static bool HasRealtimeActivePart(const SceneObject* part);

    // Both throw an ArgumentOutOfRangeException for a part of the other kind. A coat is worn as a top.
    void SetAsset(PipoFashionPartType part, SceneObject* asset);
    void SetAsset(PipoFashionPartType part, Texture* asset);

    // All parts in one mesh, where the skeleton has them, as seen from the pivot. Parts that move by themselves are
    // left out for the first kind of skeleton.
    Owned<Mesh> BakePartMesh(const PipoBaseSkeleton& skeleton, const Transform& pivot) const;
    Owned<Mesh> BakePartMesh(const PipoStreetDetailSkeleton& skeleton, const Transform& pivot) const;
};

}
