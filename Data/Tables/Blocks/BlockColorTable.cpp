#include "Data/Tables/Blocks/BlockColorTable.h"

namespace Nimb::Data {

BlockColorInfo BlockColorInfo::CreateErrorInfo(BlockColorKey key) {
    BlockColorInfo info;
    info.Key = key;
    info.DiffuseR = info.DiffuseB = info.AmbientR = info.AmbientB = 255;
    return info;
}

void BlockColorInfo::Describe(Record<BlockColorInfo>& record) {
    record.Field<&BlockColorInfo::Key>().With(TV::Key(), TV::Required(), TV::PositiveNum());
    record.Field<&BlockColorInfo::Name>();
    record.Field<&BlockColorInfo::ColorType>();
    record.Extends<DiffuseAmbientPair>();
    record.Field<&BlockColorInfo::EffectR>().With(TV::Required());
    record.Field<&BlockColorInfo::EffectG>().With(TV::Required());
    record.Field<&BlockColorInfo::EffectB>().With(TV::Required());
}

const RegisterTable<BlockColorTable> registeredBlockColorTable("Block_ColorTable");

}
