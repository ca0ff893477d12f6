/*
 * Reads the links to outside pages from a JSON file, with empty links as the fallback.
 */
#include "Model/Events/VariousUrlCollectionConfig.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Files/FileUtils.h"

namespace Nimb::Model {

VariousUrlCollectionConfig VariousUrlCollectionConfig::Load(const PathTranslator& files) {
    try {
        return FileUtils::LoadJson<VariousUrlCollectionConfig>(files, "Config/URLInfo");
    } catch (const Exception&) {
        DebugLogger("VariousUrlCollectionConfig").Error("Config/URLInfo 로드에 실패하였습니다.");
        // The failure ends here with a log entry, so the caller goes on and can notice it only by
        // the empty links.
        return {};
    }
}

void VariousUrlCollectionConfig::Describe(Record<VariousUrlCollectionConfig>& record) {
    using Self = VariousUrlCollectionConfig;
    record.Fields<&Self::Membership, &Self::GachaProbability, &Self::Coupon, &Self::Community,
                  &Self::PlayMapCreateGuide>();
}

}
