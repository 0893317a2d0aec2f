#include "engine/base/Static.h"
#include "engine/platform/Files.h"

#include <gtest/gtest.h>

#include <link.h>

#include <cstdlib>
#include <string_view>

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
// Graphics and sound drivers keep some memory for good. Their part in a leak can be told from ours only by their name,
// which is known as long as they aren't unloaded.
extern "C" int dlclose(void*) {
    return 0;
}
extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libEGL\nleak:libGLES\nleak:libGLX\nleak:libglapi\nleak:libgallium\nleak:libLLVM\n"
           "leak:libasound\n";
}
// The search for leaks stops all threads and looks into them. Those of the graphics driver are just ending then, and
// now and then that crashes the search. So it is made only by cases that draw nothing.
extern "C" int __lsan_is_turned_off() {
    const auto isDriver = [](dl_phdr_info* library, size_t, void*) -> int {
        return std::string_view(library->dlpi_name).ends_with("_dri.so");
    };
    return dl_iterate_phdr(isDriver, nullptr);
}
#endif
#endif

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    // Cases without a folder of their own must meet neither a player's saves nor those of a case that runs beside them.
    char home[] = "/tmp/tavrin-home-XXXXXX";
    if (!mkdtemp(home) || setenv("XDG_DATA_HOME", home, 1) != 0) return 1;
    const int result = RUN_ALL_TESTS();
    Engine::ForgetStatics(); // what is written at the end still lands there
    Engine::Files::DeleteTree(home);
    return result;
}
