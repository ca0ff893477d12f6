/*
 * Writes assets as files into a folder and keeps an entry in the manifest for each one. The public
 * methods build the content, mostly JSON put together as text, and pass it to AddFile, which
 * writes the file and then notes the entry. The manifest stays in memory until WriteManifest, so
 * that call comes after the last asset.
 */
#include "Content/Art/Tools/ArtFolder.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>

#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"

namespace Nimb::Content {

namespace {

// Four significant digits, and a comma that CloseList takes off again after the last number.
void AppendNumber(std::string& text, float number) { fmt::format_to(std::back_inserter(text), "{:.4g},", number); }

// Replaces the comma after the last item by the bracket, and adds one for whatever follows. An
// empty list ends in its opening bracket, so nothing is taken off.
void CloseList(std::string& text) {
    if (text.back() == ',') text.pop_back();
    text += "],";
}

void AppendVectors(std::string& text, std::string_view name, const std::vector<Vector3>& vectors) {
    fmt::format_to(std::back_inserter(text), "\"{}\":[", name);
    for (const Vector3 vector : vectors) {
        text += '[';
        for (const float part : {vector.x, vector.y, vector.z}) AppendNumber(text, part);
        CloseList(text);
    }
    CloseList(text);
}

// Each part leaves a comma behind it, and the last of them becomes the closing brace of the whole
// object.
std::string Write(const Model& model) {
    std::string text = "{";
    AppendVectors(text, "vertices", model.Vertices());
    AppendVectors(text, "normals", model.Normals());
    text += "\"uv\":[";
    for (const Vector2 uv : model.Uv()) fmt::format_to(std::back_inserter(text), "[{:.6f},{:.6f}],", uv.x, uv.y);
    CloseList(text);
    // Colours are left out if the whole model takes its colour from the palette. Otherwise each
    // vertex gets one, picked by the number of its tone, so the table must keep the order of the
    // enumeration.
    if (std::ranges::any_of(model.Tones(), [](Tone tone) { return tone != Tone::Palette; })) {
        // Red, green and blue stand for skin, hair and lips.
        constexpr std::string_view colors[] = {"#000000FF", "#FF0000FF", "#00FF00FF", "#0000FFFF"};
        text += "\"colors\":[";
        for (const Tone tone : model.Tones())
            fmt::format_to(std::back_inserter(text), "\"{}\",", colors[static_cast<int>(tone)]);
        CloseList(text);
    }
    // The triangles are a list of lists with a single inner one, which is why two lists are closed
    // below.
    text += "\"triangles\":[[";
    for (const std::uint32_t index : model.Triangles()) fmt::format_to(std::back_inserter(text), "{},", index);
    CloseList(text);
    CloseList(text);
    text.back() = '}';
    return text;
}

}

// Returns members without braces around them, so that the caller can put them among other
// components. The names go in as they are, without escaping.
std::string DescribeMesh(std::string_view mesh, std::string_view material) {
    return fmt::format(R"("MeshFilter":{{"mesh":"{}"}},"MeshRenderer":{{"materials":["{}"]}})", mesh, material);
}

void ArtFolder::Entry::Describe(Record<Entry>& record) {
    using Self = Entry;
    record.Field("address", &Self::Address);
    record.Field("type", &Self::Type);
    record.Field("file", &Self::File);
    record.Field("bundle", &Self::Bundle);
    record.Field("labels", &Self::Labels);
}

void ArtFolder::Manifest::Describe(Record<Manifest>& record) { record.Field("assets", &Manifest::Assets); }

// A file that cannot be opened reads as empty text, so a missing list and an empty one both end in
// the exception.
ArtFolder::ArtFolder(std::filesystem::path folder, const char* list) : _folder(std::move(folder)) {
    std::ifstream stream(_folder / list);
    const std::string text(std::istreambuf_iterator<char>(stream), {});
    if (text.empty()) throw IoException("There is no list " + (_folder / list).string());
    _manifest = Json::Read<Manifest>(text);
}

void ArtFolder::AddFile(const Shelf& shelf, std::string_view type, std::string_view ending, std::string_view content) {
    const std::string file = shelf.Address + std::string(ending);
    const std::filesystem::path path = _folder / shelf.Bundle / file;
    // An address may contain slashes, so the file can lie deeper than the folder of its bundle.
    // Without a bundle it lies directly under the art folder.
    std::filesystem::create_directories(path.parent_path());
    std::ofstream stream(path, std::ios::binary);
    stream << content;
    // The stream holds content back, so a failed write may only show at the flush. The entry is
    // added after it, and the manifest doesn't name a file that failed.
    if (!stream.flush()) throw IoException("Cannot write " + path.string());
    _manifest.Assets.push_back({shelf.Address, std::string(type), file, shelf.Bundle, {std::string(type)}});
}

void ArtFolder::AddPicture(const Shelf& shelf, std::string_view type, const Image& image) {
    const std::vector<std::uint8_t> file = EncodePng(image);
    AddFile(shelf, type, ".png", {reinterpret_cast<const char*>(file.data()), file.size()});
}

void ArtFolder::AddMesh(const Shelf& shelf, const Model& model) { AddFile(shelf, "Mesh", ".mesh", Write(model)); }

void ArtFolder::AddMaterial(const Shelf& shelf, std::string_view shader, std::string_view values) {
    AddFile(shelf, "Material", ".mat",
            fmt::format(R"({{"shader":"{}","instancing":true,"values":{}}})", shader, values));
}

void ArtFolder::AddStageMaterial(const Shelf& shelf, std::string_view texture) {
    AddFile(
        shelf, "Material", ".mat",
        fmt::format(R"({{"shader":"Nimb/NimbPalette","keywords":["USE_MATERIAL_SHA"],"values":{{"_MainTex":"{}"}}}})",
                    texture));
}

namespace {

// Higher layers get a higher render queue, so that they are drawn over lower ones: layer 3 gives
// 2403. The looks are a JSON member without braces, as they are put behind the layer among the
// values.
std::string GroundMaterial(std::string_view shader, std::string_view looks, int layer) {
    constexpr int firstQueue = 2400;
    return fmt::format(R"({{"shader":"{}","instancing":true,"renderQueue":{},"values":{{"_GroundLayer":{},{}}}}})",
                       shader, firstQueue + layer, layer, looks);
}

}

void ArtFolder::AddGroundMaterial(const Shelf& shelf, std::string_view shader, std::string_view texture, int layer) {
    AddFile(shelf, "Material", ".mat", GroundMaterial(shader, fmt::format(R"("_MainTex":"{}")", texture), layer));
}
void ArtFolder::AddTintedGroundMaterial(const Shelf& shelf, std::string_view color, int layer) {
    AddFile(shelf, "Material", ".mat",
            GroundMaterial("Nimb/TextureOnlyTransparent", fmt::format(R"("_Color":"{}")", color), layer));
}

// Mesh and template share one address and differ in type and ending. The template refers to the
// mesh by that address.
void ArtFolder::AddObject(const Shelf& shelf, const Model& model, std::string_view material) {
    AddMesh(shelf, model);
    AddTemplate(shelf, fmt::format(R"({{"components":{{{}}}}})", DescribeMesh(shelf.Address, material)));
}

void ArtFolder::WriteManifest(const char* name) const {
    std::ofstream(_folder / name) << Json::Write(_manifest, JsonLayout::Indented);
}

}
