/*
 * Turns the catalogs of people in the streets into plain data for drawing and for jobs, and picks
 * indices by weight. Poses kept in degrees become quaternions, and the list of simple models
 * becomes a set of meshes on one side and an IndexPicker on the other. Both follow the order of
 * that list, so an index picked by weight also fits the meshes and GetSimpleModelSceneObject().
 */
#include "World/Catalogs/PipoStreetCatalogs.h"

#include <fmt/format.h>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Shader.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PipoStreetAnimation> registeredPipoStreetAnimation;
const RegisterSettings<PipoStreetCatalog> registeredPipoStreetCatalog;
const RegisterSettings<PipoStreetDetailCatalog> registeredPipoStreetDetailCatalog;
const RegisterSettings<StreetPipoTextureCatalog> registeredStreetPipoTextureCatalog;
}

int IndexPicker::Pick(float weightSum, const NativeArray<float>& weights, float random) {
    float rest = weightSum * random;
    int last = -1;
    for (int i = 0; i < weights.Length(); ++i) {
        rest -= weights[i];
        if (rest <= 0) return i;
        // Remembers just those with a weight, so that a rounding error doesn't pick a last entry
        // of weight 0.
        if (weights[i] > 0) last = i;
    }
    // Rounding may leave a little over.
    if (random <= 1 && last >= 0) return last;
    // An empty list ends here too, whatever random is, as last is still -1.
    throw ArgumentOutOfRangeException(fmt::format("{} in {}", random, weightSum));
}

PipoAnimationSerializedState PipoAnimationState::ToValue() const {
    return {Position, Quaternion::Euler(Rotation), Scale};
}
// The turns about Y and Z change their sign and the one about X stays: (10, 20, 5) becomes (10,
// -20, -5). Position and Scale are taken over as they are.
PipoAnimationSerializedState PipoAnimationState::ToMirrored() const {
    return {Position, Quaternion::Euler({Rotation.x, -Rotation.y, -Rotation.z}), Scale};
}
void PipoAnimationState::Describe(Record<PipoAnimationState>& record) {
    using Self = PipoAnimationState;
    record.Fields<&Self::Position, &Self::Rotation, &Self::Scale>();
}

NativeArray<PipoAnimationSerializedState> PipoStreetAnimation::BakeStates(Allocator allocator) const {
    const PipoAnimationSerializedState states[] = {StateA.ToValue(), StateB.ToValue(), StateA.ToMirrored()};
    return NativeArray<PipoAnimationSerializedState>(states, allocator);
}
void PipoStreetAnimation::Describe(Record<PipoStreetAnimation>& record) {
    using Self = PipoStreetAnimation;
    record.Fields<&Self::StateA, &Self::StateB, &Self::SpeedMinMax>();
}

Shader* PipoStreetCatalog::SimpleEffectShader() const { return Shader::Find("Nimb/PipoStreetTransparent"); }
Shader* PipoStreetCatalog::PaletteTransparentShader() const { return Shader::Find("Nimb/PipoPaletteTransparent"); }
Shader* PipoStreetCatalog::TextureTransparentShader() const { return Shader::Find("Nimb/PipoTextureTransparent"); }

PipoBaseSkeleton* PipoStreetCatalog::GetComplex() const {
    return _complex ? _complex->GetComponent<PipoBaseSkeleton>() : nullptr;
}

StreetSimplePipoModelRepo PipoStreetCatalog::BakeSimpleModels() const {
    StreetSimplePipoModelRepo models;
    for (const PipoModel& model : _simple) {
        const ModelProperty property = ModelPropertyUtils::ExtractModelProperty(*model.Template);
        // Material and matrix come from the first model alone. A later model with others would be
        // drawn with those of the first.
        if (models.Meshes.empty()) {
            models.Material = property.Material;
            models.Matrix = property.Matrix;
        }
        models.Meshes.push_back(property.Mesh);
    }
    return models;
}

SceneObject& PipoStreetCatalog::GetSimpleModelSceneObject(int index) const {
    // The cast makes a negative index huge, so at() throws a std::out_of_range for it as well.
    return *_simple.at(static_cast<std::size_t>(index)).Template;
}

IndexPicker PipoStreetCatalog::BakeSimpleModelIndexPicker(Allocator allocator) const {
    IndexPicker picker(static_cast<int>(_simple.size()), allocator);
    // The memory of the weights starts uninitialized, so each one has to be written here. The
    // probabilities need not add up to 1: 0.5 and 1.5 make a WeightSum of 2, and Pick() scales
    // random by it.
    for (int i = 0; i < picker.Weights.Length(); ++i) {
        picker.Weights[i] = _simple[static_cast<std::size_t>(i)].Probability;
        picker.WeightSum += picker.Weights[i];
    }
    return picker;
}

void PipoStreetCatalog::PipoModel::Describe(Record<PipoModel>& record) {
    using Self = PipoModel;
    record.Fields<&Self::Template, &Self::Probability>();
}

void PipoStreetCatalog::Describe(Record<PipoStreetCatalog>& record) {
    using Self = PipoStreetCatalog;
    record.Field("Simple", &Self::_simple);
    record.Field("Complex", &Self::_complex);
    record.Fields<&Self::StreetAnimation, &Self::OffsetRange>();
}

void PipoStreetDetailCatalog::AssetWeight::Describe(Record<AssetWeight>& record) {
    using Self = AssetWeight;
    record.Fields<&Self::Template, &Self::Weight>();
}
void PipoStreetDetailCatalog::AssetsForModel::Describe(Record<AssetsForModel>& record) {
    record.Fields<&AssetsForModel::HairList>();
}
void PipoStreetDetailCatalog::Describe(Record<PipoStreetDetailCatalog>& record) {
    using Self = PipoStreetDetailCatalog;
    record.Fields<&Self::VillagerDetailTemplate, &Self::Template, &Self::EyeList, &Self::EyebrowList, &Self::MouthList,
                  &Self::ModelList>();
}

void StreetPipoTextureCatalog::Describe(Record<StreetPipoTextureCatalog>& record) {
    using Self = StreetPipoTextureCatalog;
    record.Fields<&Self::Simple, &Self::Detail>();
}

}
