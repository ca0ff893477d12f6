#pragma once

#include <vector>

#include "Engine/Core/Rotation.h"
#include "Engine/Jobs/NativeArray.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "World/Catalogs/IndexPicker.h"
#include "World/Catalogs/ModelProperty.h"

// How people in the streets look and walk.
namespace Nimb::Game {

// For jobs.
struct PipoAnimationSerializedState {
    Vector3 Position;
    Quaternion Rotation;
    Vector3 Scale;
};

struct PipoAnimationState {
    Vector3 Position;
    // In degrees.
    Vector3 Rotation;
    Vector3 Scale = Vector3::One;

    PipoAnimationSerializedState ToValue() const;
    // Leaning to the other side.
    PipoAnimationSerializedState ToMirrored() const;
    static void Describe(Record<PipoAnimationState>& record);
};

// A walk between two poses.
class PipoStreetAnimation : public Asset {
public:
    PipoAnimationState StateA, StateB;
    Vector2 SpeedMinMax;

    // The first pose, the second, and the first one mirrored.
    NativeArray<PipoAnimationSerializedState> BakeStates(Allocator allocator) const;
    static void Describe(Record<PipoStreetAnimation>& record);
};

// The simple models share one material and place.
struct StreetSimplePipoModelRepo {
    std::vector<Handle<Mesh>> Meshes;
    Handle<Engine::Material> Material;
    Matrix4x4 Matrix = Matrix4x4::Identity;
};

class PipoStreetCatalog : public Asset {
public:
    struct PipoModel {
        Handle<SceneObject> Template;
        float Probability = 0;
        static void Describe(Record<PipoModel>& record);
    };

    Handle<PipoStreetAnimation> StreetAnimation;
    // How far from the middle of the road they walk.
    Vector2 OffsetRange{4, 6};

    Shader* SimpleEffectShader() const;
    Shader* PaletteTransparentShader() const;
    Shader* TextureTransparentShader() const;

    PipoBaseSkeleton* GetComplex() const;
    StreetSimplePipoModelRepo BakeSimpleModels() const;
    SceneObject& GetSimpleModelSceneObject(int index) const;
    IndexPicker BakeSimpleModelIndexPicker(Allocator allocator) const;
    static void Describe(Record<PipoStreetCatalog>& record);

private:
    std::vector<PipoModel> _simple;
    Handle<SceneObject> _complex;
};

// Parts of those who are near enough to have a face.
class PipoStreetDetailCatalog : public Asset {
public:
    struct AssetWeight {
        Handle<SceneObject> Template;
        int Weight = 1;
        static void Describe(Record<AssetWeight>& record);
    };
    struct AssetsForModel {
        std::vector<AssetWeight> HairList;
        static void Describe(Record<AssetsForModel>& record);
    };

    // With a PipoStreetDetailSkeleton.
    Handle<SceneObject> VillagerDetailTemplate;
    Handle<SceneObject> Template;
    std::vector<AssetWeight> EyeList, EyebrowList, MouthList;
    // By the model of the simple Pipo.
    std::vector<AssetsForModel> ModelList;

    static void Describe(Record<PipoStreetDetailCatalog>& record);
};

class StreetPipoTextureCatalog : public Asset {
public:
    Handle<Texture> Simple, Detail;
    static void Describe(Record<StreetPipoTextureCatalog>& record);
};

}
