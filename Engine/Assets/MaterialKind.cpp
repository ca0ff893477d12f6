#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Texture.h"

// Materials as files:
//     {"shader": "Standard", "instancing": true, "values": {"_Color": "#C04030FF", "_MainTex": "Bricks", "_Smoothness":
//     0.4}}
namespace Nimb::Engine {

namespace {

void ReadValue(JsonReader& reader, Material& material, InternedText name) {
    if (reader.Kind() == JsonKind::Array) {
        Vector4 vector;
        JsonForm<Vector4>::Read(reader, vector);
        material.SetVector(name, vector);
    } else if (reader.Kind() != JsonKind::Text) {
        material.SetFloat(name, static_cast<float>(reader.ReadNumber()));
    } else if (const std::string_view text = reader.ReadText(); text.starts_with('#')) {
        const std::optional<Color> color = Color::TryParse(text);
        if (!color) reader.Fail("not a colour");
        material.SetColor(name, *color);
    } else {
        const auto fits = [](Object& object) { return dynamic_cast<Texture*>(&object) != nullptr; };
        material.SetTexture(name, dynamic_cast<Texture*>(reader.FindObject(text, {typeid(Texture), fits})));
    }
}

void ReadMember(std::string_view key, JsonReader& reader, Material& material) {
    if (key == "shader") {
        material.Shader = Engine::Shader::Find(reader.ReadText());
        if (!material.Shader) reader.Fail("there is no such shader");
    } else if (key == "keywords") {
        reader.ReadArray([&](JsonReader& item) { material.Keywords.Enable(InternedText(item.ReadText())); });
    } else if (key == "instancing") {
        JsonForm<bool>::Read(reader, material.EnableInstancing);
    } else if (key == "renderQueue") {
        material.SetRenderQueue(static_cast<int>(reader.ReadInteger()));
    } else if (key == "values") {
        reader.ReadObject(
            [&](std::string_view name, JsonReader& value) { ReadValue(value, material, InternedText(name)); });
    } else {
        reader.Fail("materials have no such member");
    }
}

MakeAsset ReadMaterial(std::string file) {
    return [file = std::move(file)](const FindAsset& find) {
        auto material = std::make_unique<Material>(nullptr);
        ReadSettings(file, find, [&](JsonReader& reader) {
            reader.ReadObject([&](std::string_view key, JsonReader& member) { ReadMember(key, member, *material); });
        });
        return LoadedAsset(material.release(), Retirement());
    };
}

const RegisterAssetKind registered({"Material", {&typeid(Material)}, &ReadMaterial});

}

}
