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
    item.CameraSetting.OrthographicSize /= ReferenceScale(blockSize.ToUnit(), _referenceSize, _referenceHeight);
    return item;
}

void BlockPreviewSettings::IndexRows() {
    _items = {};
    for (const BlockPreviewSettingItem& item : _rowItems) _items.Add(item.BlockKey, item);
}

void CameraSetting::Describe(Record<CameraSetting>& record) {
    record.Field<&CameraSetting::CameraDistance>();
    record.Field<&CameraSetting::OrthographicSize>();
    record.Field<&CameraSetting::CenterOffset>();
}

void BlockPreviewSettingItem::Describe(Record<BlockPreviewSettingItem>& record) {
    record.Field<&BlockPreviewSettingItem::BlockKey>();
    record.Field<&BlockPreviewSettingItem::CameraSetting>();
    record.Field<&BlockPreviewSettingItem::OffsetY>();
}

void BlockPreviewSettings::Describe(Record<BlockPreviewSettings>& record) {
    record.Field<&BlockPreviewSettings::_rowItems>();
    record.Field<&BlockPreviewSettings::_defaultSettings>();
    record.Field<&BlockPreviewSettings::_wallPartsOffset>();
    record.Field<&BlockPreviewSettings::_referenceSize>();
    record.Field<&BlockPreviewSettings::_referenceHeight>();
    record.AfterReading<&BlockPreviewSettings::IndexRows>();
}

}
