#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Content/Art/Tools/Model.h"

// What the game must know of blocks besides their looks, as JSON for its settings.
namespace Nimb::Content {

using BlockModels = std::map<std::string, Model>;

// How much room each shape takes, in metres, what holds it, and what it holds.
std::string DescribeBlockTemplates(const BlockModels& models);
// The colour of each block of the world's table as it is seen from afar: that of its largest faces.
std::string DescribeFarColors(const BlockModels& models, const std::filesystem::path& world);

// Where trains go on from each track.
std::string DescribeTrainRails(const std::filesystem::path& world);

}
