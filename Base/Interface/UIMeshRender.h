#pragma once

#include <vector>

#include "Base/Interface/Fwd.h"
#include "Base/Scenes/CustomLighting.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Base {

// Has a lighting that never changes.
struct ICustomLightSource {
    virtual ~ICustomLightSource() = default;
    virtual CustomLighting GetCustomLighting() const = 0;
};

// Tells its renderers of every change of light, and of the latest one at once.
struct ICustomLightApplier {
    virtual ~ICustomLightApplier() = default;
    virtual bool TryRegister(ICustomLightRenderer& renderer) = 0;
    virtual void Unregister(ICustomLightRenderer& renderer) = 0;
};

// How the shape of the image is made up for.
enum class EScaleMode { Absolute, LetterBox, Stretch, MatchWithWidth, MatchWithHeight };

// Shows meshes in the interface, by the raw image of the same object.
class UIMeshRender : public Component, public ICustomLightRenderer {
public:
    struct MeshAndMaterial {
        Handle<Engine::Mesh> Mesh;
        Handle<Engine::Material> Material;
        // Within the model.
        Matrix4x4 LocalToWorld = Matrix4x4::Identity;
        // Set for a mesh that was made for this image alone.
        Owned<Engine::Mesh> OwnMesh = nullptr;
    };

    Handle<RawImage> Image;
    std::vector<MeshAndMaterial> MeshAndMaterials;
    EScaleMode ScaleMode = EScaleMode::LetterBox;
    Vector3 Position;
    // The model turns by itself first, then before the viewer.
    Vector3 EulerAngle;
    Vector3 ViewAngle;
    Vector3 Scale = Vector3::One;
    bool DisableDynamicOffset = false;
    Vector3 PositionOffset;
    bool IsWallDeco = false;
    CustomLighting LightingProperties;

    Engine::Color Color() const;
    void SetColor(Engine::Color color);

    void AddMeshAndMaterial(Mesh& mesh, Material& material, const Matrix4x4& localToWorld);
    // The mesh goes with the image.
    void AddMeshAndMaterial(Owned<Mesh> mesh, Material& material, const Matrix4x4& localToWorld);
    void ClearMeshAndMaterials() { MeshAndMaterials.clear(); }
    // Now, not only with the next frame.
    void ForceRender();
    void ApplyLighting(const CustomLighting& lighting) override { LightingProperties = lighting; }
    // That of the canvas above. Null when the canvas needs none; logs an error when there is no canvas.
    Camera* GetCamera() const;

    void OnAwake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnUpdate() override { AttachCameraInjection(); }
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMeshRender>& record);

private:
    CustomLighting OwnLighting() const;
    void AttachCameraInjection();

    Vector4 lightDir{-0.3f, 0.6f, -0.3f, 0};
    Engine::Color lightColor = Engine::Color::Black;
    AmbientColors ambientColors;
    float emission = 0;
    float saturation = 1;
    Handle<ICustomLightSource> _defaultStaticProvider;
    Handle<ICustomLightApplier> _customLightApplier;
    Handle<UIMeshRenderCameraInjection> _cameraInjection;
};

}
