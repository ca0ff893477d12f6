#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"

// Where buildings, blocks and Pipos stand that screens show. The stages lie far below the world and far from each
// other, so that none sees what stands on another.
namespace Nimb::Content {

namespace {

// A camera below its pivot, which sees nothing but stages.
std::string Rig(std::string_view more) {
    return fmt::format(
        R"("Pivot":{{"components":{{"SimpleCameraTransform":{{"_cameraTransform":"Pivot/Camera"}}}},"children":{{
"Camera":{{"components":{{"Camera":{{"cullingMask":131072,"clearFlags":"SolidColor","backgroundColor":"#00000000"}}{}}}}}}}}})",
        more);
}

// By the longest side in chunks. High buildings are seen from as far, but at a wider angle. The share says how much of
// the usual angle the picture takes.
void WriteBuildingViews(ArtFolder& art, const char* name, float share) {
    std::string sizes, heights;
    for (const auto& [size, distance] :
         {std::pair{1, 105}, {2, 176}, {3, 245}, {4, 315}, {6, 460}, {8, 600}, {12, 890}}) {
        sizes += fmt::format(R"({{"SegmentSize":{},"FocusHeight":{},"CameraDistance":{},"FieldOfView":{}}},)", size,
                             3 + size / 2, distance, 14 * share);
    }
    for (const auto& [height, angle] : {std::pair{24, 20}, {36, 28}, {60, 42}}) {
        heights += fmt::format(R"({{"SegmentHeight":{},"FocusHeight":{},"FieldOfView":{}}},)", height, height / 2,
                               static_cast<float>(angle) * share);
    }
    sizes.pop_back();
    heights.pop_back();
    art.AddSettings({name}, "BuildingPreviewSettings",
                    fmt::format(R"({{"_cameraBySegmentSize":[{}],"_cameraBySegmentHeight":[{}]}})", sizes, heights));
}

void WriteBuildingStage(ArtFolder& art) {
    WriteBuildingViews(art, "BuildingPreviewSettings", 1);
    // Nothing turns in the cells of lists, and every pixel counts.
    WriteBuildingViews(art, "BuildingPictureSettings", 0.66f);
    art.AddTemplate(
        {"BuildingPreviewStage"},
        fmt::format(R"({{"position":[0,-4000,0],"components":{{"BuildingPreviewStage":{{"_camera":"Pivot/Camera",
"_cameraTransform":"Pivot","_buildingRoot":"Building","_settings":"BuildingPreviewSettings",
"_dayNightModelProvider":"DayNightModelProvider"}}}},"children":{{"Building":{{"layer":17}},{}}}}})",
                    Rig("")));
}

void WriteBlockStage(ArtFolder& art) {
    art.AddSettings(
        {"BlockPreviewSettings"}, "BlockPreviewSettings",
        R"({"_defaultSettings":{"OrthographicSize":3.7,"CenterOffset":[0,1.9,0]},"_wallPartsOffset":2,"_referenceSize":4,"_referenceHeight":4})");
    art.AddTemplate(
        {"BlockPreviewStage"},
        fmt::format(R"({{"position":[0,-6000,0],"components":{{"BlockPreviewStage":{{"_camera":"Pivot/Camera",
"_cameraTransform":"Pivot","_blockRoot":"Block","_postProcessApplier":"Pivot/Camera","_bloom":"Pivot/Camera",
"_dayNightModelProvider":"DayNightModelProvider"}}}},"children":{{"Block":{{"layer":17}},{}}}}})",
                    Rig(R"(,"PostProcessApplier":{},"BloomBehaviour":{"_ignoreGlobalPhase":true})")));
}

void WritePipoStage(ArtFolder& art, std::string_view name, int depth, float height, float fieldOfView) {
    // Turned so far that the light falls on the face.
    art.AddTemplate({std::string(name)}, fmt::format(R"({{"position":[0,-{},0],"components":{{"PipoPreviewStage":{{
"_camera":"Pivot/Camera","_cameraTransform":"Pivot","_pipoRoot":"Pipo","_dayNightModelProvider":"DayNightModelProvider"}}}},
"children":{{"Pipo":{{"layer":17,"rotation":[0,32,0]}},"Pivot":{{"position":[0,{},0],"rotation":[10,212,0],
"components":{{"SimpleCameraTransform":{{"_cameraTransform":"Pivot/Camera"}}}},"children":{{"Camera":{{"position":[0,0,-16],
"components":{{"Camera":{{"cullingMask":131072,"clearFlags":"SolidColor","backgroundColor":"#00000000","fieldOfView":{}}}}}}}}}}}}}}})",
                                                     depth, height, fieldOfView));
}

void WritePreviewStages(ScreenFolder& screens) {
    WritePipoStage(screens.Art, "PipoPreviewStage", 8000, 2.1f, 19);
    // With room around for those who jump and throw confetti.
    WritePipoStage(screens.Art, "JumpingPipoStage", 11000, 2.5f, 34.2f);
    WriteBuildingStage(screens.Art);
    WriteBlockStage(screens.Art);
}

const RegisterScreens previews(&WritePreviewStages);

}

}
