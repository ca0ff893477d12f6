/*
 * Keeps folder names as plain constants, with no slash at either end and no check that the folders
 * exist.
 */
#pragma once

// The folders within the game data.
namespace Nimb::Data::ResourcePath {

inline constexpr const char* BuildingTemplateFolder = "BuildingTemplate";
inline constexpr const char* BuildingBlueprintFolder = "BuildingBlueprint";
// Here the value differs from the constant's name. It is the value that has to match the folder.
inline constexpr const char* MannequinTemplateFolder = "BuildingMannequin";
inline constexpr const char* VillageLayoutPath = "VillageLayout";
inline constexpr const char* SnapshotMacroPath = "Macros";
inline constexpr const char* InkDialoguePath = "InkDialogueLocalized";
inline constexpr const char* InkNPCActionScriptPath = "InkNPCActionScript";
inline constexpr const char* NPCVillage = "NPCVillage";
inline constexpr const char* PlayMapPreset = "PlayMaps";

}
