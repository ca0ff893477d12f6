/*
 * Writes the content to a neighbouring file ending in .new, syncs it, and renames it over the
 * target. The order matters: the rename swaps the files in one step, and must not happen before
 * the content has reached the disk.
 */
#include "Engine/Platform/FileWriting.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

class File {
public:
    explicit File(const std::string& name)
        : _name(name), _descriptor(open(name.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600)) {
        if (_descriptor < 0) Fail();
    }
    ~File() { close(_descriptor); }

    void Write(std::string_view content) {
        while (!content.empty()) {
            // A write may take only a part, or be interrupted by a signal. If 4 of 10 bytes were
            // taken, the next round offers the other 6.
            const ssize_t written = write(_descriptor, content.data(), content.size());
            if (written < 0 && errno != EINTR) Fail();
            if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
        }
        if (fsync(_descriptor) != 0) Fail();
    }

private:
    [[noreturn]] void Fail() const { throw IoException("Cannot write " + _name + ": " + std::strerror(errno)); }

    std::string _name;
    int _descriptor;
};

}

void ReplaceFile(const std::filesystem::path& file, std::string_view content) {
    const std::string temporary = file.string() + ".new";
    // The object ends with this statement, so the file is closed before it is renamed.
    File(temporary).Write(content);
    std::error_code error;
    std::filesystem::rename(temporary, file, error);
    if (error) throw IoException("Cannot write " + file.string() + ": " + error.message());
}

}
