#pragma once

#include <functional>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/ResponseCode.h"
#include "Engine/Core/DateTime.h"

namespace Nimb::CorvishSDK {

struct NoticeImage {
    int promotion_id = 0;
    std::string type, url;

    static void Describe(Record<NoticeImage>& record);
};

// Something that the maker has to say about the game.
struct NoticeContent {
    int id = 0;
    std::string category, category_name, title, content;
    bool pinned = false;
    std::string user_extra;
    // The time in which it holds.
    std::string start_dt, end_dt;
    std::vector<NoticeImage> images;

    // The first day of the calendar when none is given.
    DateTime StartDate() const;
    DateTime EndDate() const;
    static void Describe(Record<NoticeContent>& record);
};

struct NoticeCollection {
    int pageSize = 0, page = 0, total = 0, maxPage = 0;
    std::vector<NoticeContent> notices;
};

namespace NoticeApi {

// Without notices unless the code is a success.
using NoticeApiCallback = std::function<void(ResponseCode code, const NoticeCollection& notices)>;

// Pages count from 1.
void Notice(NoticeApiCallback received, int page, int pageSize, std::vector<std::string> categories = {},
            std::vector<std::string> types = {});

}

// The notices as a page of the web.
namespace NoticeBoard {

// Only when the player has not asked for rest from it.
void AutoOpen(std::function<void()> closed);
void Open(std::function<void()> closed);
bool IsNoticeAvailable();
void Close();

}

}
