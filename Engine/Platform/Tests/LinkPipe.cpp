/*
 * Sends links before, during and after the life of a reader, and expects them to arrive in order
 * and only while it lives.
 */
#include "Engine/Platform/LinkPipe.h"

#include <gtest/gtest.h>
#include <unistd.h>

namespace Nimb::Engine {

TEST(LinkPipe, BringsLinksOnlyToAGameThatRuns) {
    const auto folder = std::filesystem::temp_directory_path() / ("lumaret-links-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    EXPECT_FALSE(LinkPipe::Send(folder, "lumaret://a"));
    {
        LinkPipe links(folder);
        EXPECT_FALSE(links.Take());
        EXPECT_TRUE(LinkPipe::Send(folder, "lumaret://a"));
        EXPECT_TRUE(LinkPipe::Send(folder, "lumaret://b"));
        // With its line end this is 10,001 bytes, above the 4096 of PIPE_BUF on Linux, so nothing
        // of it is written.
        EXPECT_FALSE(LinkPipe::Send(folder, std::string(10'000, 'a')));
        EXPECT_EQ("lumaret://a", links.Take());
        EXPECT_EQ("lumaret://b", links.Take());
        EXPECT_FALSE(links.Take());
    }
    // The pipe still lies in the folder, but without a reader it cannot be opened for writing.
    EXPECT_FALSE(LinkPipe::Send(folder, "lumaret://c"));
    std::filesystem::remove_all(folder);
}

}
