#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// A mode of the game, with the template that it starts and the camera that it starts with.
struct GameModeConfig {
    GameModeKey Key;
    std::string Activity;
    Base::CameraConfigKey CameraConfigKey;

    std::string ToString() const { return Key.ToString(); }
    static void Describe(Record<GameModeConfig>& record);
};

class GameModeTable : public UniqueKeyTable<GameModeTable, GameModeConfig> {
public:
    // The mode for several players is not in the file.
    explicit GameModeTable(std::vector<GameModeConfig> rows);
};

}
