/*
 * Holds the templates and textures that a Pipo wears, and bakes the templates into one mesh. Parts
 * lists the worn templates with their places; for each, AddMeshes collects the visible meshes with
 * a matrix that leads into the pivot's space, and Combine joins them. The two bakes differ in what
 * they leave out: parts that move by themselves for the base skeleton, hands for the street
 * skeleton.
 */
#include "World/Pipos/PipoAppearanceAsset.h"

#include "Engine/Rendering/Renderer.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/Pipos/PipoStreetDetailSkeleton.h"

namespace Nimb::Game {

namespace {

// A template itself is in no scene, so only what lies below it can be hidden.
bool IsHiddenIn(const SceneObject& part, const Transform* child) {
    // Stops at the part without testing it. The child has to lie at or below the part, or the walk
    // would run past the topmost parent.
    for (; &child->Owner() != &part; child = child->Parent()) {
        if (!child->Owner().IsActiveSelf()) return true;
    }
    return false;
}

void AddMeshes(const SceneObject& part, const Matrix4x4& place, std::vector<MeshInstance>& meshes) {
    // Inactive objects are asked for as well, and IsHiddenIn then sorts out those that were
    // switched off.
    for (const MeshFilter* filter : part.GetComponentsInChildren<MeshFilter>(Inactive::Included)) {
        if (!filter->SharedMesh || IsHiddenIn(part, &filter->GetTransform())) continue;
        // Matrices apply from right to left: first from the mesh into the template, then to the
        // skeleton's part and into the pivot's space.
        meshes.push_back({filter->SharedMesh.Get(), place * filter->GetTransform().LocalToWorldMatrix()});
    }
}

Owned<Mesh> Combine(const std::vector<MeshInstance>& meshes) {
    auto mesh = MakeOwned<Mesh>();
    // Without instances the caller still gets a mesh, but an empty one.
    if (!meshes.empty()) mesh->Combine(meshes);
    return mesh;
}

template <class Skeleton>
Matrix4x4 PlaceOf(PipoPartType part, const Skeleton& skeleton, const Transform& pivot) {
    // Without turning or scaling, a part at x = 5 and a pivot at x = 2 give a shift of 3. The
    // skeleton needs a transform for each part that is worn.
    return pivot.WorldToLocalMatrix() * skeleton.GetPartTransform(part)->LocalToWorldMatrix();
}

}

std::vector<PipoAppearanceAsset::Part> PipoAppearanceAsset::Parts() const {
    std::vector<Part> parts{
        {PipoPartType::HeadEye, Eye},       {PipoPartType::HeadEyebrow, Eyebrow}, {PipoPartType::HeadMouth, Mouth},
        {PipoPartType::HeadHair, Hair},     {PipoPartType::AccFace, FaceAcc},     {PipoPartType::AccBreast, BreastAcc},
        {PipoPartType::AccWaist, WaistAcc}, {PipoPartType::AddHandL, HandL},      {PipoPartType::AddHandR, HandR}};
    std::erase_if(parts, [](const Part& part) { return !part.Template; });
    return parts;
}

std::vector<PipoAppearanceAsset::Part> PipoAppearanceAsset::IterateRuntimeActiveAssets() const {
    std::vector<Part> parts = Parts();
    std::erase_if(parts, [](const Part& part) { return !HasRealtimeActivePart(part.Template.Get()); });
    return parts;
}

bool PipoAppearanceAsset::HasRealtimeActivePart(const SceneObject* part) {
    // Looks at the part's own object, not at its children, so the marker has to be on the root of
    // the template.
    return part && part->GetComponent<IRealtimeActivePipoPart>();
}

void PipoAppearanceAsset::SetAsset(PipoFashionPartType part, SceneObject* asset) {
    switch (part) {
        case PipoFashionPartType::Hair: Hair = asset; break;
        case PipoFashionPartType::Eye: Eye = asset; break;
        case PipoFashionPartType::Eyebrow: Eyebrow = asset; break;
        case PipoFashionPartType::Mouth: Mouth = asset; break;
        case PipoFashionPartType::AccFace: FaceAcc = asset; break;
        case PipoFashionPartType::AccBreast: BreastAcc = asset; break;
        case PipoFashionPartType::AccWaist: WaistAcc = asset; break;
        default: throw ArgumentOutOfRangeException("part");
    }
}

void PipoAppearanceAsset::SetAsset(PipoFashionPartType part, Texture* asset) {
    switch (part) {
        case PipoFashionPartType::Top:
        // Both share one field, so the later call wins.
        case PipoFashionPartType::Coat: Top = asset; break;
        case PipoFashionPartType::Bottom: Bottom = asset; break;
        default: throw ArgumentOutOfRangeException("part");
    }
}

Owned<Mesh> PipoAppearanceAsset::BakePartMesh(const PipoBaseSkeleton& skeleton, const Transform& pivot) const {
    std::vector<MeshInstance> meshes;
    for (const Part& part : Parts()) {
        // IterateRuntimeActiveAssets lists what is skipped here.
        if (HasRealtimeActivePart(part.Template.Get())) continue;
        AddMeshes(*part.Template, PlaceOf(part.Type, skeleton, pivot), meshes);
    }
    return Combine(meshes);
}

Owned<Mesh> PipoAppearanceAsset::BakePartMesh(const PipoStreetDetailSkeleton& skeleton, const Transform& pivot) const {
    std::vector<MeshInstance> meshes;
    for (const Part& part : Parts()) {
        // People in the street have empty hands.
        if (part.Type == PipoPartType::AddHandL || part.Type == PipoPartType::AddHandR) continue;
        // Parts that move by themselves are not skipped here, and become a fixed piece of the
        // mesh.
        AddMeshes(*part.Template, PlaceOf(part.Type, skeleton, pivot), meshes);
    }
    return Combine(meshes);
}

}
