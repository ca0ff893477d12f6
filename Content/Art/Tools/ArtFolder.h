#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "Content/Art/Tools/Model.h"
#include "Engine/Records/Record.h"

namespace Nimb::Content {

// Where an asset lies: its address, and the bundle that it comes with, if any.
struct Shelf {
    std::string Address;
    std::string Bundle = {};
};

// The components that show a mesh, for templates.
std::string DescribeMesh(std::string_view mesh, std::string_view material);

// Writes files as the asset catalog reads them, and in the end the manifest that lists them. In its bundle each file is
// found by its address and the ending of its kind.
class ArtFolder {
public:
    // The list of what the first program has written. The next one adds its own, and makes the manifest of both.
    static constexpr const char* Pictures = "pictures.json";

    explicit ArtFolder(std::filesystem::path folder) : _folder(std::move(folder)) {}
    // With all that a list in the folder names.
    ArtFolder(std::filesystem::path folder, const char* list);

    void AddTexture(const Shelf& shelf, const Image& image) { AddPicture(shelf, "Texture", image); }
    void AddSprite(const Shelf& shelf, const Image& image) { AddPicture(shelf, "Sprite", image); }
    void AddMesh(const Shelf& shelf, const Model& model);
    // The values of a material as JSON.
    void AddMaterial(const Shelf& shelf, std::string_view shader, std::string_view values);
    // For what is shown on a stage of its own, whose light does not change through the day.
    void AddStageMaterial(const Shelf& shelf, std::string_view texture);
    // For what lies flat on the ground: on everything of lower layers, and below all that stands there.
    void AddGroundMaterial(const Shelf& shelf, std::string_view shader, std::string_view texture, int layer);
    // The same in one colour.
    void AddTintedGroundMaterial(const Shelf& shelf, std::string_view color, int layer);
    void AddTemplate(const Shelf& shelf, std::string_view json) { AddFile(shelf, "Template", ".prefab", json); }
    // A model that is one object with one material.
    void AddObject(const Shelf& shelf, const Model& model, std::string_view material);
    // By the name of their class.
    void AddSettings(const Shelf& shelf, std::string_view type, std::string_view json) {
        AddFile(shelf, type, ".asset", json);
    }
    // A movement, whose name others know.
    void AddClip(const Shelf& shelf, std::string_view json) { AddFile(shelf, "AnimationClip", ".anim", json); }
    // By which the whole bundle is found.
    void AddPlaceholder(const Shelf& shelf) { AddSettings(shelf, "AssetGroupPlaceholder", "{}"); }

    void WriteManifest(const char* name = "manifest.json") const;

private:
    struct Entry {
        std::string Address, Type, File, Bundle;
        // Its type as well, so that all of one type are found together.
        std::vector<std::string> Labels;
        static void Describe(Record<Entry>& record);
    };
    struct Manifest {
        std::vector<Entry> Assets;
        static void Describe(Record<Manifest>& record);
    };

    void AddPicture(const Shelf& shelf, std::string_view type, const Image& image);
    void AddFile(const Shelf& shelf, std::string_view type, std::string_view ending, std::string_view content);

    std::filesystem::path _folder;
    Manifest _manifest;
};

}
