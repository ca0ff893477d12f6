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
        if (weights[i] > 0) last = i;
    }
    // Rounding may leave a little over.
    if (random <= 1 && last >= 0) return last;
    throw ArgumentOutOfRangeException(fmt::format("{} in {}", random, weightSum));
}

PipoAnimationSerializedState PipoAnimationState::ToValue() const {
    return {Position, Quaternion::Euler(Rotation), Scale};
}
PipoAnimationSerializedState PipoAnimationState::ToMirrored() const {
    return {Position, Quaternion::Euler({Rotation.x, -Rotation.y, -Rotation.z}), Scale};
}
void PipoAnimationState::Describe(Record<PipoAnimationState>& record) {
    record.Field<&PipoAnimationState::Position>();
    record.Field<&PipoAnimationState::Rotation>();
    record.Field<&PipoAnimationState::Scale>();
}

NativeArray<PipoAnimationSerializedState> PipoStreetAnimation::BakeStates(Allocator allocator) const {
    const PipoAnimationSerializedState states[] = {StateA.ToValue(), StateB.ToValue(), StateA.ToMirrored()};
    return NativeArray<PipoAnimationSerializedState>(states, allocator);
}
void PipoStreetAnimation::Describe(Record<PipoStreetAnimation>& record) {
    record.Field<&PipoStreetAnimation::StateA>();
    record.Field<&PipoStreetAnimation::StateB>();
    record.Field<&PipoStreetAnimation::SpeedMinMax>();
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
        if (models.Meshes.empty()) {
            models.Material = property.Material;
            models.Matrix = property.Matrix;
        }
        models.Meshes.push_back(property.Mesh);
    }
    return models;
}

SceneObject& PipoStreetCatalog::GetSimpleModelSceneObject(int index) const {
    return *_simple.at(static_cast<std::size_t>(index)).Template;
}

IndexPicker PipoStreetCatalog::BakeSimpleModelIndexPicker(Allocator allocator) const {
    IndexPicker picker(static_cast<int>(_simple.size()), allocator);
    for (int i = 0; i < picker.Weights.Length(); ++i) {
        picker.Weights[i] = _simple[static_cast<std::size_t>(i)].Probability;
        picker.WeightSum += picker.Weights[i];
    }
    return picker;
}

void PipoStreetCatalog::PipoModel::Describe(Record<PipoModel>& record) {
    record.Field<&PipoModel::Template>();
    record.Field<&PipoModel::Probability>();
}

void PipoStreetCatalog::Describe(Record<PipoStreetCatalog>& record) {
    record.Field("Simple", &PipoStreetCatalog::_simple);
    record.Field("Complex", &PipoStreetCatalog::_complex);
    record.Field<&PipoStreetCatalog::StreetAnimation>();
    record.Field<&PipoStreetCatalog::OffsetRange>();
}

void PipoStreetDetailCatalog::AssetWeight::Describe(Record<AssetWeight>& record) {
    record.Field<&AssetWeight::Template>();
    record.Field<&AssetWeight::Weight>();
}
void PipoStreetDetailCatalog::AssetsForModel::Describe(Record<AssetsForModel>& record) {
    record.Field<&AssetsForModel::HairList>();
}
void PipoStreetDetailCatalog::Describe(Record<PipoStreetDetailCatalog>& record) {
    record.Field<&PipoStreetDetailCatalog::VillagerDetailTemplate>();
    record.Field<&PipoStreetDetailCatalog::Template>();
    record.Field<&PipoStreetDetailCatalog::EyeList>();
    record.Field<&PipoStreetDetailCatalog::EyebrowList>();
    record.Field<&PipoStreetDetailCatalog::MouthList>();
    record.Field<&PipoStreetDetailCatalog::ModelList>();
}

void StreetPipoTextureCatalog::Describe(Record<StreetPipoTextureCatalog>& record) {
    record.Field<&StreetPipoTextureCatalog::Simple>();
    record.Field<&StreetPipoTextureCatalog::Detail>();
}

}
