#pragma once

#include <filesystem>

#include "Content/Art/Tools/ArtFolder.h"

// Screens that are laid out by hand, since they stand around the world rather than in front of it.
namespace Nimb::Content {

void WriteScreens(const std::filesystem::path& folder);
// How they come and go.
void WriteScreenAnimations(ArtFolder& art);

// Off-screen, for the pictures of buildings and blocks.
void WritePreviewStages(ArtFolder& art);

// Residents and what the player reads of them.
void WritePipoScreens(const std::filesystem::path& folder);
void WritePipoScreenAnimations(ArtFolder& art);

// What covers the change from one screen to the next.
void WriteTransitions(const std::filesystem::path& folder);
void WriteTransitionAnimation(ArtFolder& art);
// And from one place of the world to the next.
void WriteCloudCovers(const std::filesystem::path& folder);
void WriteCloudCoverTimelines(ArtFolder& art);

// In popups that sell something.
void WritePriceScreen(const std::filesystem::path& folder);
void WritePriceColors(ArtFolder& art);

// They float over places of the world.
void WritePins(const std::filesystem::path& folder);
void WritePinCatalog(ArtFolder& art);

// They tell where a gain has gone.
void WriteToasts(const std::filesystem::path& folder);
void WriteToastAnimation(ArtFolder& art);

// Rewards, new levels and the like.
void WriteCelebrations(const std::filesystem::path& folder);
void WriteUnlocks(const std::filesystem::path& folder);
void WriteBuildComplete(const std::filesystem::path& folder);
void WriteEntrances(ArtFolder& art);

}
