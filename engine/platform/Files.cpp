/*
 * Reads, replaces and deletes files, and works out the folders where the game keeps its own. A
 * write goes through a neighbouring ".new" file that is flushed, renamed over the old one and
 * followed by a flush of the folder. Writes take turns under one mutex, and background ones first
 * check whether their path has been given something newer. Changes ask MayChange beforehand, which
 * lets tests make a chosen one fail, and failures go through Failed, which takes the reason from
 * errno. The folder functions put paths together from the game's name, the environment and an
 * optional common folder.
 */
#include "engine/platform/Files.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/base/Threads.h"

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <climits>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <map>
#include <mutex>
#include <pwd.h>
#include <set>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

namespace Engine::Files {

namespace {

std::atomic<int> s_Changes = 0;
std::atomic<int> s_FirstFailing = -1;
std::atomic<int> s_FailingCount = 0;

// Asked before every change to the disk.
bool MayChange() {
    // Counts from 0. After FailChanges(2, 3) the changes 2, 3 and 4 fail and 5 works again; with a
    // negative first one none fails.
    const int change = s_Changes++;
    const int first = s_FirstFailing;
    if (first < 0 || change < first || change - first >= s_FailingCount) return true;
    // Callers report through errno, so a refusal has to set it like a real failure.
    errno = EIO;
    return false;
}

// A disk that refuses everything is told of once, not at every try. Told again once it has worked in between.
std::mutex s_FailuresMutex;
std::set<std::string> s_ToldFailures;

// Returns false in any case, so that callers can return it directly. Call it before anything else
// can change errno.
bool Failed(std::string_view what, const std::string& path) {
    const std::string failure = Text::Format("Can't {0} \"{1}\": {2}", what, path, std::strerror(errno));
    std::unique_lock lock(s_FailuresMutex);
    const bool isNew = s_ToldFailures.insert(failure).second;
    // Released before logging, so that the log doesn't hold up other threads that fail, or itself
    // should it end up here.
    lock.unlock();
    if (isNew) Log::Error("{0}", failure);
    return false;
}

// Called after a write has succeeded completely. It forgets the failures of all paths, not just of
// the one written.
void ForgetFailures() {
    std::lock_guard lock(s_FailuresMutex);
    s_ToldFailures.clear();
}

class Descriptor {
public:
    explicit Descriptor(int number) : m_Number(number) {}
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    ~Descriptor() {
        if (m_Number >= 0) close(m_Number);
    }
    // 0 is a valid descriptor and -1 isn't, the reverse of what the plain conversion from int
    // would say.
    explicit operator bool() const { return m_Number >= 0; }
    operator int() const { return m_Number; }
    // Gives up the number before closing, so the destructor can't close it again, when it may
    // already belong to another file. The result counts, since some file systems report a failed
    // write only here.
    bool Close() { return close(std::exchange(m_Number, -1)) == 0; }

private:
    int m_Number;
};

// "a/b.txt" gives "a", "/b.txt" gives "/" and "b.txt" gives ".", so the result can always be
// opened.
std::string FolderOf(const std::string& path) {
    const size_t slash = path.find_last_of('/');
    if (slash == std::string::npos) return ".";
    return slash == 0 ? "/" : path.substr(0, slash);
}

bool WriteAll(int descriptor, std::string_view content) {
    if (!MayChange()) {
        content = content.substr(0, content.size() / 2); // as a full disk would leave it
        [[maybe_unused]] auto written = write(descriptor, content.data(), content.size());
        // Set after the write, which may have changed errno itself.
        errno = ENOSPC;
        return false;
    }
    while (!content.empty()) {
        // May take less than it was offered; the rest is offered again. An interruption by a
        // signal isn't a failure.
        const ssize_t written = write(descriptor, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) return false;
        content.remove_prefix(size_t(written));
    }
    return true;
}

// Which content each path was given last, so that a slow thread can't put back an older one.
std::mutex s_OrderMutex;
// Held for a whole write, while the mutex above is held just for a look at the map. So a new order
// can be given while the disk is still busy.
std::mutex s_WritingMutex;
std::map<std::string, int64_t> s_LastOrders;

// Numbers rise over all paths together. With orders 1 and 2 for one path, the map holds 2, and 1
// is outdated. Paths are compared as texts, so two spellings of one file count as two.
int64_t Order(const std::string& path) {
    static int64_t s_Count = 0;
    std::lock_guard lock(s_OrderMutex);
    return s_LastOrders[path] = ++s_Count;
}
bool IsOutdated(const std::string& path, int64_t order) {
    std::lock_guard lock(s_OrderMutex);
    return s_LastOrders[path] != order;
}

bool WriteBeside(const std::string& beside, std::string_view content) {
    if (!MayChange()) return Failed("write", beside);
    // Truncates what an interrupted write may have left there. The file is for its owner alone.
    Descriptor descriptor(open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600));
    if (!descriptor) return Failed("write", beside);
    if (!WriteAll(descriptor, content)) return Failed("write", beside);
    // Flushed before the rename that follows in WriteNow; otherwise a power cut could leave the
    // new name with content that never arrived.
    if (!MayChange() || fsync(descriptor) != 0 || !descriptor.Close()) return Failed("flush", beside);
    return true;
}

// The caller must hold s_WritingMutex, as two writes to one path would share the ".new" file. If
// the folder exists, this asks for five changes: open, write, flush, rename and flush of the
// folder. So FailChanges(3, 1) makes the rename fail.
bool WriteNow(const std::string& path, std::string_view content) {
    if (!MakeFolder(FolderOf(path))) return false;
    const std::string beside = path + ".new";
    if (!WriteBeside(beside, content) || !Move(beside, path)) {
        unlink(beside.c_str()); // half a file only takes the room that is missing
        return false;
    }
    ForgetFailures();
    return true;
}

} // namespace

std::optional<std::string> Join(std::string_view folder, std::string_view path) {
    // A zero byte would end the path early for the system's functions, which would then see
    // another one than was checked here.
    if (path.starts_with('/') || path.find('\0') != std::string_view::npos) return std::nullopt;
    std::string joined(folder);
    while (joined.size() > 1 && joined.back() == '/')
        joined.pop_back();
    for (size_t start = 0; start <= path.size();) {
        const size_t end = std::min(path.find('/', start), path.size());
        const std::string_view part = path.substr(start, end - start);
        // Refused even where it would stay inside, as in "a/../b". Empty parts and "." are
        // dropped: "a//./b" becomes "a/b" below the folder.
        if (part == "..") return std::nullopt;
        if (!part.empty() && part != ".") {
            if (!joined.empty() && joined.back() != '/') joined += '/';
            joined += part;
        }
        start = end + 1;
    }
    return joined;
}

std::string AsFileName(std::string_view text) {
    constexpr char digits[] = "0123456789ABCDEF";
    // No other text gives this name, because a "%" in the text itself becomes "%25".
    if (text.empty()) return "%";
    // Dots are escaped if there is nothing else: ".." becomes "%2E%2E", but "a.b" stays.
    const bool isOnlyDots = text.find_first_not_of('.') == std::string_view::npos;
    std::string name;
    for (const char c : text) {
        const bool isPlain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' ||
                             c == '_' || (c == '.' && !isOnlyDots);
        if (isPlain)
            name += c;
        else
            name += {'%', digits[(c >> 4) & 15], digits[c & 15]};
    }
    return name;
}

bool Exists(const std::string& path) {
    struct stat status;
    // Follows links, so a link whose target is gone counts as missing.
    return stat(path.c_str(), &status) == 0;
}

bool IsFolder(const std::string& path) {
    struct stat status;
    return stat(path.c_str(), &status) == 0 && S_ISDIR(status.st_mode);
}

std::optional<std::string> Read(const std::string& path) {
    Descriptor descriptor(open(path.c_str(), O_RDONLY | O_CLOEXEC));
    if (!descriptor) {
        if (errno != ENOENT && errno != ENOTDIR) Failed("open", path);
        return std::nullopt;
    }
    struct stat status;
    std::string content;
    if (fstat(descriptor, &status) == 0 && S_ISREG(status.st_mode)) content.resize(size_t(status.st_size));
    for (size_t size = 0;;) {
        // The end is known only when a read gives 0, so there must be room for one more. A file of
        // 10 bytes is read, the text grows to 4106, the next read gives 0 and the text is cut to
        // 10.
        if (size == content.size()) content.resize(size + 4096); // it grew meanwhile, or has no size
        const ssize_t got = read(descriptor, content.data() + size, content.size() - size);
        if (got < 0 && errno == EINTR) continue;
        if (got < 0) {
            Failed("read", path);
            return std::nullopt;
        }
        size += size_t(got);
        if (got == 0) {
            content.resize(size);
            return content;
        }
    }
}

bool Write(const std::string& path, std::string_view content) {
    // Numbered before waiting for the mutex, so that background writes still waiting for this path
    // find themselves outdated.
    Order(path);
    std::lock_guard lock(s_WritingMutex);
    return WriteNow(path, content);
}

void WriteInBackground(const std::string& path, std::string content, Callback<bool> done) {
    const int64_t order = Order(path);
    Jobs::Run(
        [path, content = std::move(content), order] {
            std::lock_guard lock(s_WritingMutex);
            // Checked with the mutex held, so no other write comes between check and writing. An
            // outdated one answers true without touching the disk.
            return IsOutdated(path, order) || WriteNow(path, content);
        },
        std::move(done));
}

bool MakeFolder(const std::string& path) {
    if (IsFolder(path)) return true;
    if (!MayChange()) return Failed("make the folder", path);
    std::error_code error;
    std::filesystem::create_directories(path, error);
    // Another thread or program may have made it in the meantime, which is just as good.
    if (!error || IsFolder(path)) return true;
    errno = error.value();
    return Failed("make the folder", path);
}

bool Rename(const std::string& from, const std::string& to) {
    return (MayChange() && rename(from.c_str(), to.c_str()) == 0) || Failed("put in its place", to);
}

// A rename changes the folder's list of names, and flushing the file doesn't cover that; the
// folder has to be flushed by itself.
bool FlushFolder(const std::string& folder) {
    if (!MayChange()) return Failed("flush", folder);
    Descriptor descriptor(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
    if (!descriptor || fsync(descriptor) != 0) return Failed("flush", folder);
    return true;
}

bool Move(const std::string& from, const std::string& to) {
    return Rename(from, to) && FlushFolder(FolderOf(to));
}

// Holds the whole content in memory and inherits from Write the replacing in one step, but also
// its access rights in place of the source's.
bool Copy(const std::string& from, const std::string& to) {
    const auto content = Read(from);
    return content && Write(to, *content);
}

bool Delete(const std::string& path) {
    if (!Exists(path)) return true;
    // If it vanished since the check above, that is what was wanted.
    if (!MayChange() || (unlink(path.c_str()) != 0 && errno != ENOENT)) return Failed("delete", path);
    return true;
}

// Not one step: when it fails, part of the tree may be gone already.
bool DeleteTree(const std::string& path) {
    if (!Exists(path)) return true;
    if (!MayChange()) return Failed("delete", path);
    std::error_code error;
    std::filesystem::remove_all(path, error);
    if (!error) return true;
    errno = error.value();
    return Failed("delete", path);
}

std::vector<std::string> List(const std::string& folder) {
    std::vector<std::string> names;
    std::error_code error;
    // Uses the forms that report errors instead of throwing. A missing folder gives an empty list,
    // and an error on the way ends it early.
    for (std::filesystem::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        names.push_back(entry->path().filename().string());
    std::sort(names.begin(), names.end());
    return names;
}

FolderLock::FolderLock(const std::string& folder) {
    if (!MakeFolder(folder)) return;
    m_Descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // The lock belongs to this opening of the folder and goes when it is closed, which the system
    // also does when the program ends. A second FolderLock in the same program finds it taken too.
    m_IsTakenByAnother = m_Descriptor >= 0 && flock(m_Descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (m_Descriptor >= 0) close(m_Descriptor);
}

int FailChanges(int first, int count) {
    s_FirstFailing = first;
    s_FailingCount = count;
    // Starts counting from 0 again. A test can run something once, take the number returned here,
    // and run it again with each change up to that number failing in turn.
    return s_Changes.exchange(0);
}

} // namespace Engine::Files

namespace Engine::Folders {

namespace {

std::string s_Game = "game";
std::string s_ForAll;

// Whoever is started without the variable has a home all the same. Empty if there is none.
std::string FindHome() {
    if (const char* home = std::getenv("HOME"); home && home[0] == '/') return home;
    passwd entry, *found = nullptr;
    // The entry points into this buffer, so the folder must be copied into a text before
    // returning.
    char texts[4096];
    getpwuid_r(getuid(), &entry, texts, sizeof texts, &found);
    return found && found->pw_dir && found->pw_dir[0] == '/' ? found->pw_dir : "";
}

// With "/x" in the variable and the game "game" this gives "/x/game". Without it, the home
// "/home/me" and "/.cache" give "/home/me/.cache/game".
std::string PlaceOf(const char* variable, const char* belowHome) {
    const char* place = std::getenv(variable);
    if (place && place[0] == '/') return std::string(place) + '/' + s_Game; // others are to be ignored
    const std::string home = FindHome();
    return (home.empty() ? "/tmp" : home) + belowHome + '/' + s_Game;
}

} // namespace

void SetGame(std::string name) {
    s_Game = std::move(name);
}
const std::string& GetGame() {
    return s_Game;
}

void UseForAll(const std::string& folder) {
    // Made absolute now, so that a later change of the working folder doesn't move it.
    // "a/../data/" started in "/work" becomes "/work/data/", and the next line takes the last
    // slash but leaves a lone "/".
    s_ForAll = folder.empty() ? folder : std::filesystem::absolute(folder).lexically_normal().string();
    if (s_ForAll.size() > 1 && s_ForAll.back() == '/') s_ForAll.pop_back();
}

std::string Data() {
    // The common folder is used as it is, without the game's name below it.
    return s_ForAll.empty() ? PlaceOf("XDG_DATA_HOME", "/.local/share") : s_ForAll;
}
std::string Persistent() {
    return Data() + "/files";
}
std::string Cache() {
    return s_ForAll.empty() ? PlaceOf("XDG_CACHE_HOME", "/.cache") : s_ForAll + "/cache";
}

std::string External() {
    return Data() + "/external";
}

std::string Pictures() {
    if (!s_ForAll.empty()) return s_ForAll + "/Pictures";
    const std::string home = FindHome();
    if (home.empty()) return "";
    const char* config = std::getenv("XDG_CONFIG_HOME");
    const std::string settings = config && config[0] == '/' ? config : home + "/.config";
    const std::string folders = Files::Read(settings + "/user-dirs.dirs").value_or("");
    // Split at the quotes, the line has the name with its "=" first and the folder second. A line
    // that is commented out doesn't match, and without a match the usual name below the home is
    // taken.
    for (std::string_view line : Text::Split(folders, '\n')) // XDG_PICTURES_DIR="$HOME/Bilder"
        if (const auto parts = Text::Split(line, '"'); parts.size() == 3 && parts[0] == "XDG_PICTURES_DIR=")
            return Text::Replaced(parts[1], "$HOME", home);
    return home + "/Pictures";
}

} // namespace Engine::Folders
