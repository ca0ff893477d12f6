#pragma once

#include <vector>

#include "Base/Geometry/Space.h"
#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Objects/EngineObject.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

struct CameraSetting {
    float CameraDistance = 120;
    // Half the height of what is seen.
    float OrthographicSize = 0.15f;
    Vector3 CenterOffset;

    static void Describe(Record<CameraSetting>& record);
};

struct BlockPreviewSettingItem {
    Base::BlockKey BlockKey;
    Game::CameraSetting CameraSetting;
    // In metres.
    float OffsetY = 0;

    static void Describe(Record<BlockPreviewSettingItem>& record);
};

// How previews show blocks. Larger ones without a row of their own are seen from further away.
class BlockPreviewSettings : public Asset {
public:
    BlockPreviewSettingItem Get(BlockKey blockKey, const UMeter3& blockSize) const;
    // How high what hangs on walls floats over the stage.
    float WallPartsOffset() const { return _wallPartsOffset; }

    static void Describe(Record<BlockPreviewSettings>& record);

private:
    void IndexRows();

    std::vector<BlockPreviewSettingItem> _rowItems;
    Dictionary<BlockKey, BlockPreviewSettingItem> _items;
    CameraSetting _defaultSettings;
    float _wallPartsOffset = 0;
    float _referenceSize = 8;
    float _referenceHeight = 6;
};

}
