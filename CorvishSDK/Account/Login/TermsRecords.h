#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"

namespace Nimb::CorvishSDK {

// Something that the player is asked to agree to.
struct TermsContent {
    int version_id = 0;
    bool is_required = false;
    bool has_content = false;
    std::string agreement_text, ad_push_type, detail_url;

    static void Describe(Record<TermsContent>& record);
};

// The player's answer to it, with the time of the agreement.
struct TermsContentResponse {
    int id = 0;
    bool is_agreed = true;
    std::int64_t agree_dt = 0;

    static void Describe(Record<TermsContentResponse>& record);
};

}
