/*
 * Looks up how a preview shows a block, from a table of rows read with the asset. The rows are
 * read as a plain list and then put into a dictionary that lookups by key use. A block with a row
 * gets it unchanged, and the others share the default camera, widened to suit their size.
 */
#include "Game/Previews/Blocks/BlockPreviewSettings.h"

#include "Base/Numbers/Vectors.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<BlockPreviewSettings> registeredBlockPreviewSettings;
}

BlockPreviewSettingItem BlockPreviewSettings::Get(BlockKey blockKey, const UMeter3& blockSize) const {
    if (const auto* item = _items.Find(blockKey)) return *item;
    BlockPreviewSettingItem item{BlockKey::Zero, _defaultSettings};
    // Dividing widens the view for a block that has to be shrunk: a scale of 0.5 turns a size of
    // 0.15 into 0.3.
    item.CameraSetting.OrthographicSize /= ReferenceScale(blockSize.ToUnit(), _referenceSize, _referenceHeight);
    return item;
}

void BlockPreviewSettings::IndexRows() {
    // Emptied first, so that reading the asset again leaves no old rows behind.
    _items = {};
    for (const BlockPreviewSettingItem& item : _rowItems) _items.Add(item.BlockKey, item);
}

void CameraSetting::Describe(Record<CameraSetting>& record) {
    using Self = CameraSetting;
    record.Fields<&Self::CameraDistance, &Self::OrthographicSize, &Self::CenterOffset>();
}

void BlockPreviewSettingItem::Describe(Record<BlockPreviewSettingItem>& record) {
    using Self = BlockPreviewSettingItem;
    record.Fields<&Self::BlockKey, &Self::CameraSetting, &Self::OffsetY>();
}

void BlockPreviewSettings::Describe(Record<BlockPreviewSettings>& record) {
    using Self = BlockPreviewSettings;
    record.Fields<&Self::_rowItems, &Self::_defaultSettings, &Self::_wallPartsOffset, &Self::_referenceSize,
                  &Self::_referenceHeight>();
    record.AfterReading<&Self::IndexRows>();
}

}
