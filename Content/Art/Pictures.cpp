/*
 * Puts all of the art together: it calls the writers of blocks, figures, scenery, land and icons
 * and passes them the folder to fill. Two ArtFolders receive the results, one for built-in things
 * and one for the rest. All models draw on one palette, which starts with the world's block
 * colours, gains more as models are built, and becomes a texture only at the end. Along the way,
 * Pictures keeps some models and icons in lists, from which ContactSheet later makes its picture.
 */
#include "Content/Art/Pictures.h"

#include <fmt/format.h>

#include "Content/Art/Blocks/BlockSettings.h"
#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Buildings/Buildings.h"
#include "Content/Art/ContactSheet.h"
#include "Content/Art/Figures/Emotions.h"
#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Land/Land.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Parallel.h"
#include "Content/Art/Tools/Portrait.h"
#include "Content/Art/Tools/TableFile.h"
#include "Engine/DefaultScreens/IconCatalog.h"

namespace Nimb::Content {

namespace {

constexpr const char* sharedMaterial = "NimbPaletteShared";

// One row of the colour table. Each Ink here holds a single channel, and ReadBlockColors joins the
// three into one colour.
struct BlockColor {
    int Key = 0;
    Ink Red = 0, Green = 0, Blue = 0;
    static void Describe(Record<BlockColor>& record) {
        using Self = BlockColor;
        record.Field("Key", &Self::Key);
        record.Field("DiffuseR", &Self::Red);
        record.Field("DiffuseG", &Self::Green);
        record.Field("DiffuseB", &Self::Blue);
    }
};

// Puts the colour with key 1 at index 0, whatever the order of the rows. Keys that are left out
// become white: with only 1 and 3 in the table, the list has three colours and the middle one is
// white. If a key comes twice, the later row wins, and an empty table gives an empty list.
std::vector<Ink> ReadBlockColors(const std::filesystem::path& world) {
    std::vector<Ink> colors;
    for (const BlockColor& color : ReadTable<BlockColor>(world, "Block_ColorTable")) {
        // The key also has to stay below the palette's size; one equal to it is refused.
        if (color.Key < 1 || color.Key >= Palette::Size)
            throw FormatException("The palette has no place for a block colour.");
        const auto place = static_cast<std::size_t>(color.Key);
        if (colors.size() < place) colors.resize(place, Inks::White);
        // Expects channels from 0 to 255, as a larger one would spill into its neighbour. 0x12,
        // 0x34 and 0x56 give 0x123456.
        colors[place - 1] = color.Red << 16 | color.Green << 8 | color.Blue;
    }
    return colors;
}

// A cube of eight boxes, checkered in two colours and standing on the ground. The three bits of
// the number choose the side on X, Y and Z.
void BuildErrorCube(Model& model) {
    constexpr Ink magenta = 0xFF00C8;
    for (int corner = 0; corner < 8; ++corner) {
        const Vector3 place{corner & 1 ? 1.0f : -1.0f, corner & 2 ? 2.0f : 0.0f, corner & 4 ? 1.0f : -1.0f};
        // True if an odd number of the three bits is set. Boxes that touch by a face differ in one
        // bit, so they never share a colour: 1 is dark, 3 is magenta.
        const bool isDark = (corner ^ corner >> 1 ^ corner >> 2) & 1;
        model.Box(place, {2, 2, 2}, isDark ? 0x2A2030 : magenta);
    }
}

}

// Reads the colour table at once, so a missing table or a bad key already fails here, before
// anything is drawn.
Pictures::Pictures(const std::filesystem::path& folder, const std::filesystem::path& world)
    : _builtIn(folder / "BuiltIn"), _art(folder / "Art"), _world(world), _palette(ReadBlockColors(world)) {}

// Builds with the shared palette, so calling this also adds the model's colours to it. It is of
// use only before the palette is painted.
Model Pictures::Make(void (*build)(Model& model)) {
    Model model(_palette);
    build(model);
    return model;
}

// Writes the model first and moves it into the list for the contact sheet afterwards; the other
// way round, it would write an emptied model.
void Pictures::AddObject(const Shelf& shelf, Model model) {
    _art.AddObject(shelf, model, sharedMaterial);
    _models.push_back(std::move(model));
}

void Pictures::WriteBlocks() {
    const std::string bundle = "Blocks";
    _art.AddPlaceholder({"ArtAssets_Blocks_Placeholder", bundle});
    BlockModels models;
    for (const BlockShape& block : AllBlocks()) {
        // The map keeps each model until the tables below have been made from them, so AddObject
        // gets a copy. If two blocks had the same name, the first model would be used for both.
        const Model& model = models.emplace(block.Name, Make(block.Build)).first->second;
        AddObject({block.Name, bundle}, model);
    }
    WriteMovingBlocks(_art, _palette, bundle);
    WriteUsableBlocks(_art, _palette, bundle);
    WriteCourseBlocks(_art, _palette, bundle);
    _art.AddSettings({"BlockTemplateTable"}, "BlockTemplateTable", DescribeBlockTemplates(models));
    _art.AddSettings({"TofuColorTable"}, "TofuColorTable", DescribeFarColors(models, _world));
    _art.AddSettings({"TrainRailCatalog"}, "TrainRailCatalog", DescribeTrainRails(_world));
    AddObject({"error_cube", bundle}, Make(&BuildErrorCube));
    _art.AddMesh({"error_mesh"}, Make(&BuildErrorCube));
}

void Pictures::WriteMaterials() {
    // The texture is added only at the end of Write; until then this is just a name.
    constexpr const char* withPalette = R"({"_MainTex":"Palette"})";
    _art.AddMaterial({sharedMaterial}, "Nimb/NimbPalette", withPalette);
    _art.AddMaterial({"NimbPaletteTransparentShared"}, "Nimb/NimbPaletteTransparent", withPalette);
    // Code knows the materials of buildings by how their names begin.
    _art.AddMaterial({"NimbPaletteBuildingShared"}, "Nimb/NimbPalette", withPalette);
    _art.AddMaterial({"NimbPaletteBuildingTransparentShared"}, "Nimb/NimbPaletteTransparent", withPalette);
    _art.AddMaterial({"NimbPaletteBuildingEffect"}, "Nimb/NimbPaletteEffect", withPalette);
    _art.AddMaterial({"NimbPaletteBuildingFade"}, "Nimb/NimbPaletteFade", withPalette);
    _art.AddMaterial({"NimbTofuShared"}, "Nimb/NimbTofu", R"({"_Main":"Palette"})");
    // The keys on the left do not always match the names of the materials, as with
    // NimbBuildingShared, so a renamed material has to be changed on the right only.
    _art.AddSettings({"GlobalMaterialCatalog"}, "GlobalMaterialCatalog",
                     R"({"NimbPaletteShared":"NimbPaletteShared",
"NimbPaletteTransparentShared":"NimbPaletteTransparentShared",
"NimbBuildingShared":"NimbPaletteBuildingShared",
"NimbBuildingTransparentShared":"NimbPaletteBuildingTransparentShared",
"NimbTofuShared":"NimbTofuShared",
"NimbBuildingEffectOriginal":"NimbPaletteBuildingEffect",
"NimbBuildingFade":"NimbPaletteBuildingFade"})");
}

void Pictures::WriteFigures() {
    const std::string bundle = "Pipo";
    _art.AddPlaceholder({"ArtAssets_Pipo_Placeholder", bundle});
    _art.AddMaterial({"PipoTexture"}, "Nimb/PipoTexture", "{}");
    _art.AddMaterial({"PipoPalette"}, "Nimb/PipoPalette", R"({"_MainTex":"Palette"})");
    _art.AddMaterial({"PipoTextureFade"}, "Nimb/PipoTextureFade", "{}");
    _art.AddMaterial({"PipoPaletteFade"}, "Nimb/PipoPaletteFade", R"({"_MainTex":"Palette"})");
    for (const FigurePart& part : FigureParts()) {
        // Does not go through AddObject, because that always uses the shared material and would
        // put the small form on the contact sheet as well.
        const Model model = Make(part.Build);
        // The tables name a small form as well; these are small enough.
        _art.AddObject({part.Name, bundle}, model, "PipoPalette");
        _art.AddObject({part.Name + "_Low", bundle}, model, "PipoPalette");
        _models.push_back(model);
    }
    for (const FigureCloth& cloth : FigureClothes()) {
        _art.AddTexture({cloth.Name, bundle}, cloth.Picture);
        _art.AddTexture({cloth.Name + "_Low", bundle}, cloth.Picture);
    }
    WriteSkeletons(_art, _palette, bundle);
    WriteFigureClips(_art, bundle);
    WriteFigureEffects(_art, bundle);
    WriteWalkingFigure(_art, _palette, bundle);
    WritePlayerFigure(_art, _palette, bundle);
    WriteDroneTaxi(_art, _palette);
    WriteStreetFigures(_art, _palette);
    // These eight figures are for the contact sheet alone and are not written to a folder.
    for (int look = 0; look < 8; ++look) BuildDressedFigure(_models.emplace_back(_palette), look);
}

void Pictures::WriteScenery() {
    // The three lists have to be of the same type to stand together in one loop.
    for (const auto& pieces : {Vehicles(), SiteProps(), Gifts()}) {
        for (const SceneryPiece& piece : pieces) AddObject({piece.Name}, Make(piece.Build));
    }
    WriteTraffic(_art);
    WriteVillageGrid(_art);
    WriteDayLight(_art);
    WriteSkyBoxes(_art);
    WriteCloudShadows(_art);
    WriteEffects(_art, _palette);
    WriteCelebrationStage(_art, _palette);
    WriteBlockBoxes(_art, _palette);
    WritePipoGates(_art, _palette);
    WriteTourShuttle(_art, _palette);
    WriteVillageEffects(_art);
    WriteCameraLimits(_art);
    WritePlayMapParts(_art, _palette);
    WriteMapEditorParts(_art, _palette);
}

void Pictures::WriteIcons() {
    const std::string bundle = "ItemIcons";
    _art.AddPlaceholder({"Collection_ItemIcons_Placeholder", bundle});
    // Writes a sprite and keeps its picture for the contact sheet. Icons that are added in other
    // ways, such as the title pictures below, do not appear there.
    const auto add = [&](const std::string& name, const std::string& shelf, Image picture) {
        _art.AddSprite({name, shelf}, picture);
        _icons.push_back(std::move(picture));
    };
    for (const Icon& icon : ItemIcons()) add(icon.Name, bundle, DrawIcon(icon, _palette));
    for (const auto& [currency, sign, disc] : CurrencyIcons()) {
        add("Icon_Currency_" + currency, bundle, DrawSignOnDisc(sign, disc));
    }
    // The star that stands for them in the studio and in shops.
    for (const char* gain : {"Icon_Gain_CreatorExp", "Icon_Gain_MasteryPoint"}) {
        add(gain, bundle, DrawSignOnDisc("Special", Color32(0xF2, 0xA2, 0x3A)));
    }
    _art.AddSettings({"GlobalItemIconCatalog"}, "GlobalItemIconCatalog", DescribeItemIcons());
    _art.AddPlaceholder({"Collection_BuildingThumbnails_Placeholder", "BuildingThumbnails"});
    for (const Icon& icon : BuildingIcons()) add(icon.Name, "BuildingThumbnails", DrawIcon(icon, _palette));
    _builtIn.AddSprite({"Internal/TitleIsland"}, DrawTitleIsland(_palette));
    _builtIn.AddSprite({"Internal/TitleSky"}, PaintTitleSky());
    _builtIn.AddSprite({"Internal/TitleCloud"}, PaintTitleCloud());
    WriteIntroPictures(_art, _palette);
    WritePackagePictures(_art, _palette, _world);
    WriteBlockGradePictures(_art);
    WriteProfileCardPictures(_art);
    WriteBlockMachinePictures(_art, _palette);
    WriteColorPictures(_art, _world);
    WriteMagazinePictures(_art, _palette);
    WritePlayMapPictures(_art, _palette);
    WriteResidentPictures(_art, _palette);
    WriteStoryPictures(_art, _palette);
    WriteEventPictures(_art, _palette);
    WriteBadgePictures(_art, _palette);
    WriteSeasonPictures(_art, _palette);
    WriteTrackPictures(_art, _palette);
    // The icon needs no name of its own, since the sprite's address is given here.
    _builtIn.AddSprite({"Internal/quest_icon_Temp"}, DrawIcon({"", &BuildErrorCube, Inks::Sand}, _palette));
}

// Those whose contents come with the modules that show them.
void Pictures::WriteOtherGroups() {
    _art.AddPlaceholder({"ArtAssets_BuildingPrefabs_Placeholder", "BuildingPrefabs"});
    AddObject({"S99_Error", "BuildingPrefabs"}, Make(&BuildErrorCube));
    _art.AddPlaceholder({"Feature_DialoguePlayer_Placeholder", "DialoguePlayer"});
    // Joins the names with the quotes and commas that go between them, while the outermost quotes
    // stand in the text below: A and B become "A","B". It is formatted within the same statement
    // because join keeps only a view of the list.
    const std::string feelings = fmt::format("{}", fmt::join(EmotionNames(), "\",\""));
    _art.AddSettings({"SoundEventCatalog"}, "SoundEventCatalog",
                     fmt::format(R"({{"_simplePipo":{{"_audioEmotionKey":["{}"]}}}})", feelings));
    for (const char* catalog : {"SoundInitBankCatalog", "SoundUpdateBankCatalog"}) {
        _builtIn.AddSettings({catalog}, "SoundBankCatalog", "{}");
    }
}

void Pictures::WriteLand() {
    WriteRoads(_art, _palette);
    WriteSiteTiles(_art, _palette);
    WriteTileGrids(_art);
    WriteSites(_art, _palette);
    WriteSiteDecorations(_art);
    WriteSelectedSite(_art);
    WriteSiteFilms(_art, _palette);
    WriteClouds(_art, _palette);
    WriteCellGround(_art, _palette);
    WriteExploreArt(_art, _palette);
}

// Meant to run once for each object, as a second call would add the models and icons to the lists
// again.
void Pictures::Write() {
    WriteMaterials();
    WriteBlocks();
    WriteFigures();
    WriteScenery();
    WriteConstructionBoxes(_art, _palette);
    WriteLand();
    WriteIcons();
    WriteOtherGroups();
    // Last, since each model adds its colours.
    _art.AddTexture({"Palette"}, _palette.Paint());
    // The manifests come after the last addition to either folder, the palette's texture included.
    _art.WriteManifest(ArtFolder::Pictures);
    _builtIn.WriteManifest();
}

// Empty of models and icons until Write has run. Models come first, then icons, each in the order
// in which they were added.
Image Pictures::ContactSheet() const {
    std::vector<Image> pictures(_models.size());
    // The list already has its full size, so each task fills its own place and needs no lock, and
    // the order does not depend on which task ends first.
    InParallel(pictures.size(), [&](std::size_t i) { pictures[i] = DrawPortrait(_models[i], 128); });
    pictures.insert(pictures.end(), _icons.begin(), _icons.end());
    return DrawContactSheet(pictures, 14);
}

}
