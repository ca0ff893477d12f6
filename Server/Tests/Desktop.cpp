#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

namespace Nimb::Server {

namespace {

// Tests press buttons that open web pages and keep pictures, and must leave the desktop of whoever runs them alone.
class Desktop : public testing::Environment {
public:
    void SetUp() override {
        std::filesystem::remove_all(_folder);
        std::filesystem::create_directories(_folder);
        std::filesystem::create_symlink("/bin/true", _folder / "xdg-open");
        setenv("PATH", (_folder.string() + ":" + getenv("PATH")).c_str(), 1);
        setenv("XDG_PICTURES_DIR", (_folder / "Pictures").c_str(), 1);
    }
    void TearDown() override { std::filesystem::remove_all(_folder); }

private:
    const std::filesystem::path _folder =
        std::filesystem::temp_directory_path() / ("lumaret-desktop-" + std::to_string(getpid()));
};

[[maybe_unused]] const testing::Environment* const desktop = testing::AddGlobalTestEnvironment(new Desktop);

}

}
