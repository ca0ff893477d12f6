#include "Data/Tables/Blocks/TofuColorTable.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Data {

void TofuColor::Describe(Record<TofuColor>& record) {
    record.Field<&TofuColor::BlockKey>();
    record.Field<&TofuColor::ColorIndex>();
}

void TofuColorTable::Describe(Record<TofuColorTable>& record) { record.Field<&TofuColorTable::Colors>(); }

const RegisterSettings<TofuColorTable> registeredTofuColorTable;

}
