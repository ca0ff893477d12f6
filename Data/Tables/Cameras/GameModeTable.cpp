/*
 * Describes the game modes and adds one that is built in code. The row is appended before the base
 * class receives the list, so lookups treat it like the others.
 */
#include "Data/Tables/Cameras/GameModeTable.h"

namespace Nimb::Data {

namespace {

std::vector<GameModeConfig> WithMultiPlay(std::vector<GameModeConfig> rows) {
    rows.push_back({GameModeKey("MultiPlay"), "MultiPlayActivity", CameraConfigKey("MyVillage")});
    return rows;
}

}

void GameModeConfig::Describe(Record<GameModeConfig>& record) {
    using Self = GameModeConfig;
    record.Fields<&Self::Key, &Self::Activity>();
    // The column is called Camera, so the name is given instead of being taken from the member.
    record.Field("Camera", &Self::CameraConfigKey);
}

GameModeTable::GameModeTable(std::vector<GameModeConfig> rows) : UniqueKeyTable(WithMultiPlay(std::move(rows))) {}

const RegisterTable<GameModeTable> registeredGameModeTable("GameModeConfig");

}
