/*
 * Tells how a colour row is read and checked, and makes the row that answers for a missing key.
 */
#include "Data/Tables/Blocks/BlockColorTable.h"

namespace Nimb::Data {

BlockColorInfo BlockColorInfo::CreateErrorInfo(BlockColorKey key) {
    BlockColorInfo info;
    info.Key = key;
    // Green is not set while red and blue are full; the effect colour keeps its default of 0, 0,
    // 0.
    info.DiffuseR = info.DiffuseB = info.AmbientR = info.AmbientB = 255;
    return info;
}

void BlockColorInfo::Describe(Record<BlockColorInfo>& record) {
    using Self = BlockColorInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required(), TV::PositiveNum());
    record.Fields<&Self::Name, &Self::ColorType>();
    record.Extends<DiffuseAmbientPair>();
    record.Field<&Self::EffectR>().With(TV::Required());
    record.Field<&Self::EffectG>().With(TV::Required());
    record.Field<&Self::EffectB>().With(TV::Required());
}

const RegisterTable<BlockColorTable> registeredBlockColorTable("Block_ColorTable");

}
