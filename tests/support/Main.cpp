#include <gtest/gtest.h>

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
// The graphics driver keeps some memory to itself. It stays loaded, so that the leak check knows it by its name.
extern "C" int dlclose(void*) {
    return 0;
}
extern "C" const char* __lsan_default_suppressions() {
    return "leak:swrast_dri.so\nleak:libEGL\nleak:libGLES\nleak:libgallium\n";
}
#endif
#endif

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    return RUN_ALL_TESTS();
}

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
// Graphics and sound drivers keep some memory for good. Their part in a leak can be told from ours only by their name,
// which is known as long as they aren't unloaded.
extern "C" int dlclose(void*) {
    return 0;
}
extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libEGL\nleak:libGLX\nleak:libglapi\nleak:libLLVM\nleak:libasound\n";
}
#endif
#endif
