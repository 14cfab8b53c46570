/*
 * Computes physical memory in whole megabytes, or 0 when the system can't tell.
 */
#include "engine/program/App.h"

#include <unistd.h>

namespace eng {

int App::MemoryMB() {
    long pages = sysconf(_SC_PHYS_PAGES), size = sysconf(_SC_PAGE_SIZE);
    return pages > 0 && size > 0 ? int(int64_t(pages) * size / (1024 * 1024)) : 0;
}

}  // namespace eng
