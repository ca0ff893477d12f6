#pragma once

#include <filesystem>

#include "Content/Art/Tools/ArtFolder.h"

namespace Nimb::Content {

// All that the game shows but its screens, below the folder. The colours of blocks are those of the world's tables.
class Pictures {
public:
    Pictures(const std::filesystem::path& folder, const std::filesystem::path& world);

    void Write();
    Image ContactSheet() const;

private:
    void WriteMaterials();
    void WriteBlocks();
    void WriteFigures();
    void WriteScenery();
    void WriteLand();
    void WriteIcons();
    void WriteOtherGroups();
    Model Make(void (*build)(Model& model));
    // Keeps it for the contact sheet.
    void AddObject(const Shelf& shelf, Model model);

    // What the program cannot do without, apart from all else.
    ArtFolder _builtIn;
    ArtFolder _art;
    std::filesystem::path _world;
    Palette _palette;
    std::vector<Model> _models;
    std::vector<Image> _icons;
};

}
