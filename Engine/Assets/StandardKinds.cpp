#include <algorithm>

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Timelines/Timeline.h"

namespace Nimb::Engine {

namespace {

struct MeshForm {
    std::vector<Vector3> Vertices;
    std::vector<Vector3> Normals;
    std::vector<Vector2> Uv;
    std::vector<Color> Colors;
    // Of each sub-mesh.
    std::vector<std::vector<std::uint32_t>> Triangles;

    static void Describe(Record<MeshForm>& record) {
        using Self = MeshForm;
        record.Field("vertices", &Self::Vertices);
        record.Field("normals", &Self::Normals);
        record.Field("uv", &Self::Uv);
        record.Field("colors", &Self::Colors);
        record.Field("triangles", &Self::Triangles);
    }

    // The graphics card would read beyond the vertices.
    void Check() const {
        for (const std::vector<std::uint32_t>& triangles : Triangles) {
            const bool isSound = triangles.size() % 3 == 0 && std::ranges::all_of(triangles, [&](std::uint32_t index) {
                                     return index < Vertices.size();
                                 });
            if (!isSound) throw FormatException("The triangles of the mesh do not fit its vertices.");
        }
    }
};

template <class T>
LoadedAsset Own(std::unique_ptr<T> asset) {
    return LoadedAsset(asset.release(), Retirement());
}

std::shared_ptr<Image> Decode(const std::string& file) {
    return std::make_shared<Image>(DecodeImage({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}));
}

MakeAsset ReadTexture(std::string file) {
    return [image = Decode(file)](const FindAsset&) {
        return Own(std::make_unique<Texture2D>(std::move(*image), Mipmaps::Generate));
    };
}

MakeAsset ReadSprite(std::string file) {
    return [image = Decode(file)](const FindAsset&) {
        const std::shared_ptr<Texture2D> texture(new Texture2D(std::move(*image), Mipmaps::Generate), Retirement());
        texture->Wrap = WrapMode::Clamp;
        return LoadedAsset(new Sprite(*texture), [texture](EngineObject* sprite) { Object::Retire(sprite); });
    };
}

MakeAsset ReadMesh(std::string file) {
    auto form = std::make_shared<MeshForm>(Json::Read<MeshForm>(file));
    form->Check();
    return [form](const FindAsset&) {
        auto mesh = std::make_unique<Mesh>();
        if (form->Vertices.size() > Mesh::LargestUInt16Count) mesh->IndexFormat = IndexFormat::UInt32;
        mesh->SetVertices(std::move(form->Vertices));
        mesh->SetUv(std::move(form->Uv));
        mesh->SetColors({form->Colors.begin(), form->Colors.end()});
        mesh->SetSubMeshCount(static_cast<int>(form->Triangles.size()));
        for (std::size_t i = 0; i < form->Triangles.size(); ++i) {
            mesh->SetTriangles(std::move(form->Triangles[i]), static_cast<int>(i));
        }
        const bool hasNormals = !form->Normals.empty();
        hasNormals ? mesh->SetNormals(std::move(form->Normals)) : mesh->RecalculateNormals();
        return Own(std::move(mesh));
    };
}

MakeAsset ReadText(std::string file) {
    return [file = std::move(file)](const FindAsset&) { return Own(std::make_unique<TextAsset>(file)); };
}

MakeAsset ReadTemplateFile(std::string file) {
    return [file = std::move(file)](const FindAsset& find) {
        return LoadedAsset(&ReadTemplate("Template", file, find),
                           [](EngineObject* object) { DestroyImmediate(object); });
    };
}

const RegisterAssetKind textures({"Texture", {&typeid(Texture2D), &typeid(Texture)}, &ReadTexture, "Sprite"});
const RegisterAssetKind sprites({"Sprite", {&typeid(Sprite)}, &ReadSprite, "Texture"});
const RegisterAssetKind meshes({"Mesh", {&typeid(Mesh)}, &ReadMesh});
const RegisterAssetKind texts({"Text", {&typeid(TextAsset)}, &ReadText});
const RegisterAssetKind templates({"Template", {&typeid(SceneObject)}, &ReadTemplateFile});
const RegisterSettings<AnimationClip> registeredAnimationClip;
const RegisterSettings<AnimatorController> registeredAnimatorController;
const RegisterSettings<Timeline> registeredTimeline;

}

}
