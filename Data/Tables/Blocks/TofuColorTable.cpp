#include "Data/Tables/Blocks/TofuColorTable.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Data {

void TofuColor::Describe(Record<TofuColor>& record) {
    record.Field("BlockKey", &TofuColor::BlockKey);
    record.Field("ColorIndex", &TofuColor::ColorIndex);
}

void TofuColorTable::Describe(Record<TofuColorTable>& record) { record.Field("Colors", &TofuColorTable::Colors); }

const RegisterSettings<TofuColorTable> registeredTofuColorTable;

}
